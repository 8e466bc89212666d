import { createHash } from 'node:crypto';

/** A picture that looks like a mini program's round code. Scanning it does nothing. */
export function programCode(text: string): string {
  const bits = [...createHash('sha256').update(text).digest()];
  const rays = bits.flatMap((byte, at) =>
    [0, 1, 2].map((ring) => {
      const length = 3 + ((byte >> (ring * 2)) & 3) * 2;
      const from = 22 + ring * 9;
      return `<path d="M0-${from}v-${length}" transform="rotate(${(at * 360) / bits.length})"/>`;
    }),
  );
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="200" height="200" viewBox="-50 -50 100 100"><rect x="-50" y="-50" width="100" height="100" fill="#fff"/><g stroke="#222" stroke-width="2.2" stroke-linecap="round">${rays.join('')}</g><circle r="15" fill="#07C160"/></svg>`;
  return `data:image/svg+xml;base64,${Buffer.from(svg).toString('base64')}`;
}
