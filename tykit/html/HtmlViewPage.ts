import type { StyleProp, ViewStyle } from 'react-native';
import { config } from '~/core/config';
import { openOutside } from '~/platform/openOutside';

/** Default styles, which the styles of the text and of `css` override. */
const BASE_LOOK = `
html{overflow:auto hidden;-webkit-text-size-adjust:100%}
html,body{height:auto!important;min-height:0!important}
body{margin:0;display:flow-root;font:14px/1.6 -apple-system,BlinkMacSystemFont,"PingFang SC","Noto Sans CJK SC",sans-serif;color:#333;overflow-wrap:anywhere}
img,video,table{max-width:100%}
img{height:auto;padding:0;margin:0;border:0}
p,ul,ol,li{margin:0;padding:0 3px}
ul,ol{list-style-position:inside}`;

/** Elements that could load another page in the text's place, or collect what the user types. */
const UNWANTED = 'meta,base,iframe,frame,object,embed,input,textarea,select,button';

export interface HtmlContent {
  html?: string;
  /** More styles, after the base look. */
  css?: string;
}

export interface HtmlViewProps extends HtmlContent {
  /** Called when the text has its height, so that the content below it no longer moves. */
  onLoad?: () => void;
  style?: StyleProp<ViewStyle>;
}

/**
 * Wraps server HTML in a page of its own. Our script is the only one that may run there. It removes unwanted elements
 * before they can act, and sends the page's height and pressed links to the app by the expression `tell(word)`.
 */
export function htmlPage({ html = '', css = '' }: HtmlContent, tell: string): string {
  const nonce = Math.random().toString(36).slice(2);
  return `<!doctype html><html><head><meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="script-src 'nonce-${nonce}'; frame-src 'none'; object-src 'none'; form-action 'none'">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no">
<meta name="format-detection" content="telephone=no">
<base href="${config.IMAGE_SERVER}/">
<style>${BASE_LOOK}${css}</style></head><body><script nonce="${nonce}">
(function () {
  var tell = ${tell};
  var text = document.createElement('template');
  text.innerHTML = ${JSON.stringify(html).replaceAll('<', '\\u003c')};
  text.content.querySelectorAll('${UNWANTED}').forEach(function (element) { element.remove(); });
  document.body.replaceChildren(text.content);
  addEventListener('click', function (event) {
    var link = event.target.closest('a,area');
    if (!link) return;
    event.preventDefault();
    tell(new URL(link.getAttribute('href') || link.getAttribute('xlink:href'), document.baseURI).href);
  }, true);
  function measure() { tell(String(Math.ceil(document.body.getBoundingClientRect().height))); }
  measure();
  new ResizeObserver(measure).observe(document.body);
})();
</script></body></html>`;
}

/** Heights above this are ignored. */
const TALLEST = 100_000;

/** Handles a message of the page: a link or its height. Links open outside the app. */
export function hear(word: unknown, setHeight: (height: number) => void): void {
  if (typeof word !== 'string') return;
  if (/^(https?|tel|mailto):/.test(word)) void openOutside(word);
  else if (/^\d+$/.test(word) && Number(word) <= TALLEST) setHeight(Number(word));
}
