import { Dimensions } from 'react-native';

const OUTSIDE_SOURCE = '<style>.ssd-module-mobile-wrap';
const half = (pixels: string) => (Number(pixels) / 2).toFixed(2);

/** Fits a goods description from an outside source, which is 750 wide, to the window. */
export function formatVopText(html?: string | null): string {
  if (!html?.startsWith(OUTSIDE_SOURCE)) return html ?? '';
  const width = Dimensions.get('window').width - 24;
  return html
    .replace(/width:(\S*)px/g, `width:${width}px`)
    .replace(
      / height:(\S*)px/g,
      (_match, height) => `height:${Math.trunc((width / 750) * Number.parseFloat(height))}px`,
    );
}

/** Fits a goods description to the page, so that no picture or block is wider. */
export function formatRichText(html?: unknown): string {
  if (typeof html !== 'string' || !html) return '';
  if (html.startsWith(OUTSIDE_SOURCE)) return formatVopText(html);
  return halveModules(html)
    .replace(/<img[^>]*>/gi, (image) => image.replace(/\s(?:style|width|height)=(?:"[^"]*"|'[^']*')/gi, ''))
    .replace(/style="[^"]*"/gi, (style) => style.replace(/width:[^;]+;/gi, 'max-width:100%;'))
    .replace(/<img/gi, '<img style="max-width:calc(100% - 24px);height:auto;margin-top:0;margin-bottom:0;"')
    .replace('<h2 style="line-height: 0; text-align: center;"', '<h2 style="text-align: center;"');
}

/** Halves modules that are drawn 750 wide, with everything placed inside them. */
function halveModules(html: string): string {
  const modules = html.matchAll(/\.ssd-module-wrap\s*\.M(\d+)\s*\{[^}]+\}/g);
  return [...modules].reduce((text, [rule, number]) => {
    if (!/width\s*:\s*750px/.test(rule)) return text;
    const items = new RegExp(`\\.ssd-module-wrap\\s*\\.W${number}I\\d+\\s*\\{[^}]+\\}`, 'gi');
    const halved = rule
      .replace(/width\s*:\s*750px/, 'width: 365px')
      .replace(/(height\s*:\s*)([\d.]+)px/, (_match, name, pixels) => `${name}${Math.round(Number(pixels) / 2)}px`);
    return text
      .replace(items, (item) =>
        item.replace(
          /(font-size|top|left|width)\s*:\s*([\d.]+)px/gi,
          (_match, name, pixels) => `${name}: ${half(pixels)}px`,
        ),
      )
      .replace(rule, () => halved);
  }, html);
}
