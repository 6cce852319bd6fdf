/** What every popup tells about itself. */
export const PopupEvents = {
  /** Its entrance has ended. */
  OPENED: 'open',
  /** It is gone; the next popup may open. */
  DESTROY: 'destroy',
  /** It starts to close, for whatever reason. */
  CANCEL: 'cancel',
  CONFIRM: 'confirm',
  REJECT: 'reject',
} as const;
