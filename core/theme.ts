let themeColor = '#E0331F';
let assistColor: string | undefined = '#FF8A4C';

/** Perceived brightness of a "#rrggbb" colour, 0 (black) to 1 (white). */
function brightness(color: string): number {
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16));
  return (red * 0.299 + green * 0.587 + blue * 0.114) / 255;
}

/** The mall's colours. The server chooses the pair at start-up, before any screen's code is loaded. */
export const theme = {
  setThemeColor(color: string, assist?: string): void {
    themeColor = color;
    assistColor = assist;
  },
  getThemeColor: (): string => themeColor,
  /** For text and icons that stand on the theme colour. */
  getThemeTextColor: (): string => (brightness(themeColor) > 0.7 ? '#333333' : '#FFFFFF'),
  /** From the softer colour to the theme colour; twice the theme colour when the server names no second one. */
  getLinearColor: (): [string, string] => [assistColor ?? themeColor, themeColor],
  /** A light ground for panels and pills in the theme's tone. */
  getCurrentBackgroundAlpha: (): string => mixWithWhite(themeColor, 0.9),
};

function mixWithWhite(color: string, white: number): string {
  const channels = [1, 3, 5].map((at) => {
    const value = Number.parseInt(color.slice(at, at + 2), 16);
    return Math.round(value + (255 - value) * white)
      .toString(16)
      .padStart(2, '0');
  });
  return `#${channels.join('').toUpperCase()}`;
}
