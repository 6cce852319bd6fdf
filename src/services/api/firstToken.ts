const SIGNS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

/** Random signs at each end of the token's parts, between which the server reads them. */
export const MARGIN = { audience: 15, secret: 128, device: 10 };

const toBase64 = (text: string) => btoa(String.fromCharCode(...new TextEncoder().encode(text)));

/** The token with which a game introduces itself before the server has given it one. */
export function buildFakeToken(id: string, secret: string, audience: string, callName: string) {
  const parts = [wrap(audience, MARGIN.audience), wrap(secret, MARGIN.secret), wrap(id + secret, MARGIN.device)];
  return `${callName} ${parts.join('.')}`;
}

/** Hides a text between random signs. */
function wrap(text: string, margin: number) {
  return toBase64(drawSigns(margin) + toBase64(text) + drawSigns(margin)).replaceAll('=', '');
}

function drawSigns(amount: number) {
  return Array.from({ length: amount }, () => SIGNS[Math.floor(Math.random() * SIGNS.length)]).join('');
}
