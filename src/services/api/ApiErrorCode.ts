export const ApiErrorCode = { NO_CONNECTION: 0, NO_TOKEN: 1, ERROR: 2, FATAL_ERROR: 3 } as const;

/** What a failed call to the server rejects with. */
export interface ApiError {
  code: (typeof ApiErrorCode)[keyof typeof ApiErrorCode];
  /** The server's answer, or the failure behind this one. */
  data: { message?: string; code?: number } | null;
}

export function isApiError(reason: unknown): reason is ApiError {
  return typeof reason === 'object' && reason !== null && 'code' in reason && 'data' in reason;
}

/** The server has refused with these words. */
export const isMessage = (reason: unknown, message: string) => isApiError(reason) && reason.data?.message === message;

export const noConnection = (): ApiError => ({ code: ApiErrorCode.NO_CONNECTION, data: null });
