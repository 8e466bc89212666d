/** Escapes a text for HTML. */
export const safe = (text: unknown): string =>
  String(text ?? '').replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

/** An attribute: a tap on the element sends this message to the app. */
export const says = (message: object): string => `data-say="${safe(JSON.stringify(message))}"`;
export const leadsTo = (routeName: string, params: object = {}): string =>
  says({ type: 'goLink', content: { app: { routeName, params } } });

const STYLE = `
*{box-sizing:border-box}
body{margin:0;background:#F5F5F5;color:#333;font:14px/1.4 -apple-system,"PingFang SC","Noto Sans CJK SC",sans-serif}
#root{padding:12px}
.card{background:#fff;border-radius:8px;padding:12px;margin-bottom:8px}
.banner{display:flex;align-items:center;color:#fff;background:linear-gradient(90deg,#FF8A4C,#E0331F)}
.banner b{display:block;font-size:17px}
.banner img{width:72px;margin-left:auto}
.row{display:flex;text-align:center;font-size:12px}
.row>*{flex:1}
.row img{width:36px;display:block;margin:0 auto 4px}
.grid{display:grid;grid-template-columns:1fr 1fr;gap:8px}
.goods{margin:0}
.goods img{width:100%;display:block}
.name{height:40px;overflow:hidden}
.price{color:#E0331F;font-size:16px;font-weight:600}
button{float:right;border:0;border-radius:14px;height:28px;padding:0 12px;color:#fff;background:#E0331F}
[data-say]{cursor:pointer}`;

/** Exchanges messages with the app: with the parent window in a browser, through the web view on a phone. */
const SCRIPT = `
var app = window.ReactNativeWebView;
function say(message) { app ? app.postMessage(message) : parent.postMessage(message, '*'); }
addEventListener('click', function (event) {
  var said = event.target.closest('[data-say]');
  if (said) say(said.dataset.say);
});
addEventListener('message', function (event) {
  try { var message = JSON.parse(event.data); } catch (error) { return; }
  if (message && message.type === 'update_tips') root.style.marginBottom = message.value ? '78px' : 0;
});
say(JSON.stringify({ type: 'pageTitle', title: document.title }));`;

/** A web page of the mall or of a partner. */
export const page = (
  title: string,
  content: string,
): string => `<!doctype html><html lang="zh"><head><meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1"><title>${safe(title)}</title>
<style>${STYLE}</style></head><body><div id="root">${content}</div><script>${SCRIPT}</script></body></html>`;
