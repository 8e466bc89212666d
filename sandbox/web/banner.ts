const safe = (text: string) => text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

const uri = (svg: string) => `data:image/svg+xml;base64,${Buffer.from(svg).toString('base64')}`;

/** A wide banner with a title and a line of text, like those that operators upload. */
export function banner(title: string, note: string, [from, to] = ['#FF8A4C', '#E0331F']): string {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="710" height="240" viewBox="0 0 710 240"><defs><linearGradient id="g"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs><rect width="710" height="240" fill="url(#g)"/><g fill="#fff" fill-opacity=".14"><circle cx="600" cy="60" r="110"/><circle cx="660" cy="210" r="70"/></g><g fill="#fff" font-family="PingFang SC,Noto Sans CJK SC,sans-serif"><text x="40" y="118" font-size="48" font-weight="600">${safe(title)}</text><text x="40" y="170" font-size="25">${safe(note)}</text></g></svg>`;
  return uri(svg);
}

/** A tall poster, with room for a QR code at its foot. */
export function poster(title: string, note: string, [from, to]: [string, string]): string {
  const bubbles = [
    [120, 470, 150],
    [560, 560, 220],
    [330, 700, 90],
  ].map(([x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r}"/>`);
  return uri(
    `<svg xmlns="http://www.w3.org/2000/svg" width="710" height="1108" viewBox="0 0 710 1108"><defs><linearGradient id="g" x2="0" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs><rect width="710" height="1108" fill="url(#g)"/><g fill="#fff" fill-opacity=".14">${bubbles.join('')}</g><g fill="#fff" text-anchor="middle" font-family="PingFang SC,Noto Sans CJK SC,sans-serif"><text x="355" y="190" font-size="64" font-weight="600">${safe(title)}</text><text x="355" y="260" font-size="32">${safe(note)}</text></g></svg>`,
  );
}
