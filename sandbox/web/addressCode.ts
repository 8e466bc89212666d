import { toQR } from 'toqr';

/** The picture of a QR code that opens a page of the app in the browser. */
export function addressCode(
  { headers: { host = 'localhost:4100' } }: { headers: Record<string, string> },
  path: string,
) {
  const modules = toQR(`http://${host}${path}`);
  const side = Math.sqrt(modules.length);
  const dark = [...modules].flatMap((isDark, at) => (isDark ? `M${at % side} ${Math.floor(at / side)}h1v1h-1z` : []));
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="200" height="200" viewBox="-2 -2 ${side + 4} ${side + 4}"><rect x="-2" y="-2" width="100%" height="100%" fill="#fff"/><path d="${dark.join('')}"/></svg>`;
  return `data:image/svg+xml;base64,${Buffer.from(svg).toString('base64')}`;
}
