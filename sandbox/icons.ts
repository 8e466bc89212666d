/** Outlines of the tab bar's icons, drawn in 24 × 24. */
const outlines: Record<string, string> = {
  home: '<path d="M3 10.5 12 3l9 7.5V20a1 1 0 0 1-1 1h-5v-7H9v7H4a1 1 0 0 1-1-1z"/>',
  categories:
    '<rect x="3" y="3" width="7.5" height="7.5" rx="1.5"/><rect x="13.5" y="3" width="7.5" height="7.5" rx="1.5"/><rect x="3" y="13.5" width="7.5" height="7.5" rx="1.5"/><rect x="13.5" y="13.5" width="7.5" height="7.5" rx="1.5"/>',
  cart: '<circle cx="9" cy="20" r="1.2"/><circle cx="18" cy="20" r="1.2"/><path d="M2 3h3l2.6 12.2h11L21 7H6"/>',
  user: '<circle cx="12" cy="8" r="4.2"/><path d="M4 21c.6-4.4 3.9-6.6 8-6.6s7.400 2.200 8 6.600"/>',
};

/** "home-E0331F.svg" is the outline named `home` in that colour, "home-E0331F-full.svg" the same one filled. */
export function icon(file: string): string {
  const [name = '', color = '999999', full] = file.replace('.svg', '').split('-');
  return `<svg xmlns="http://www.w3.org/2000/svg" width="52" height="52" viewBox="0 0 24 24" fill="${full ? `#${color}` : 'none'}" stroke="#${color}" stroke-width="1.6" stroke-linecap="round" stroke-linejoin="round">${outlines[name] ?? ''}</svg>`;
}
