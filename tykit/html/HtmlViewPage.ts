import { config } from '../../core/config';

/** How texts from the server look before their own styles and the owner's are laid over it. */
const BASE_LOOK = `
html{overflow:auto hidden;-webkit-text-size-adjust:100%}
html,body{height:auto!important;min-height:0!important}
body{margin:0;display:flow-root;font:14px/1.6 -apple-system,BlinkMacSystemFont,"PingFang SC","Noto Sans CJK SC",sans-serif;color:#333;overflow-wrap:anywhere}
img,video,table{max-width:100%}
img{height:auto;padding:0;margin:0;border:0}
p,ul,ol,li{margin:0;padding:0 3px}
ul,ol{list-style-position:inside}`;

export interface HtmlContent {
  html?: string;
  /** More styles, after the base look. */
  css?: string;
}

/**
 * Puts server HTML into a page of its own. The only script that runs there is ours: it tells the page's `height`, by
 * the statement `tell`.
 */
export function htmlPage({ html = '', css = '' }: HtmlContent, tell: string): string {
  const nonce = Math.random().toString(36).slice(2);
  return `<!doctype html><html><head><meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="script-src 'nonce-${nonce}'; object-src 'none'; form-action 'none'">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no">
<meta name="format-detection" content="telephone=no">
<base href="${config.IMAGE_SERVER}/" target="_blank">
<style>${BASE_LOOK}${css}</style>
<script nonce="${nonce}">
addEventListener('DOMContentLoaded', function () {
  function measure() {
    var height = String(Math.ceil(document.body.getBoundingClientRect().height));
    ${tell};
  }
  // Once at once: what has no height yet is not drawn, and what is not drawn is not observed.
  measure();
  new ResizeObserver(measure).observe(document.body);
});
</script></head><body>${html}</body></html>`;
}

/** The tallest page that is believed. */
const TALLEST = 100_000;

/** The one thing that is taken from the page. */
export function readHeight(message: unknown): number | undefined {
  const height = typeof message === 'string' && /^\d+$/.test(message) ? Number(message) : Number.NaN;
  return height <= TALLEST ? height : undefined;
}
