const SIGNS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

const toBase64 = (text: string) => btoa(String.fromCharCode(...new TextEncoder().encode(text)));

/** The token with which a game introduces itself before the server has given it one. */
export function buildFakeToken(id: string, secret: string, audience: string, callName: string) {
  const parts = [wrap(audience, 30), wrap(secret, 256), wrap(id + secret, 20)];
  return `${callName} ${parts.join('.')}`;
}

/** Hides a text between as many random signs, half of them on each side. */
function wrap(text: string, signs: number) {
  return toBase64(drawSigns(signs / 2) + toBase64(text) + drawSigns(signs / 2)).replaceAll('=', '');
}

function drawSigns(amount: number) {
  return Array.from({ length: amount }, () => SIGNS[Math.floor(Math.random() * SIGNS.length)]).join('');
}
