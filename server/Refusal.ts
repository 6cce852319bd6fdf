/** An answer that says no. Its texts are part of what the game understands. */
export class Refusal extends Error {
  constructor(
    readonly statusCode: number,
    message: string,
    readonly status = 'Refused',
  ) {
    super(message);
  }
}

export const deviceNotFound = () => new Refusal(404, 'Device not found');
/** Another device has gone on meanwhile: the game has to ask again. */
export const progressHasChanged = () => new Refusal(409, 'Progress has changed');
export const forbidden = () => new Refusal(403, 'Forbidden');
export const invalidRequest = () => new Refusal(400, 'Invalid request');
