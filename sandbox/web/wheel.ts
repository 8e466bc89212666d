import { page, safe } from './page';

/** The wheel of a lucky draw. The app names the cell at which it stops. */
export function wheel(query: URLSearchParams): string {
  const [state, , points] = (query.get('drawProgram') ?? '').split(',');
  const names = (query.get('drawText') ?? '').split(',');
  const pictures = (query.get('drawSrc') ?? '').split(',');
  const angle = 360 / names.length;
  const colours = names.map((_, at) => `${at % 2 ? '#FFE9C9' : '#FFFFFF'} ${at * angle}deg ${(at + 1) * angle}deg`);
  const cells = names.map(
    (name, at) =>
      `<div class="cell" style="transform:rotate(${(at + 0.5) * angle}deg)"><span>${safe(name)}</span>${pictures[at] ? `<img src="${safe(pictures[at])}" alt="">` : ''}</div>`,
  );
  const cost = Number(points) ? `<small>${Number(points)}积分</small>` : '';
  return page(
    '幸运转盘',
    `<style>body{margin:0;overflow:hidden;background:transparent}
.wheel{position:absolute;inset:4%;border-radius:50%;border:6px solid #FFC46B;background:conic-gradient(${colours.join()});transition:transform 3s cubic-bezier(.2,.7,.2,1)}
.cell{position:absolute;left:25%;width:50%;height:50%;transform-origin:50% 100%;text-align:center;font-size:12px;padding-top:6%;box-sizing:border-box}
.cell span{display:block}.cell img{width:32px;height:32px}
button.go{position:absolute;left:37%;top:37%;width:26%;height:26%;border:0;border-radius:50%;background:#E0331F;color:#fff;font-size:16px;font-weight:bold}
button.go:before{content:'';position:absolute;left:50%;top:-14px;margin-left:-10px;border:10px solid transparent;border-top:0;border-bottom:16px solid #E0331F}
button.go small{display:block;font-size:10px;font-weight:normal}</style>
<div class="wheel">${cells.join('')}</div><button class="go" ${state === '3' ? '' : 'disabled style="background:#ccc"'}>抽奖${cost}</button>
<script>
const tell = (type) => { const text = JSON.stringify({ type }); window.ReactNativeWebView ? window.ReactNativeWebView.postMessage(text) : parent.postMessage(text, '*'); };
const wheel = document.querySelector('.wheel');
let turns = 0;
document.querySelector('.go').onclick = () => tell(${JSON.stringify(query.get('token') ? 'startPrize' : 'loginModal')});
const hear = ({ data }) => {
  let told = {};
  try { told = JSON.parse(data); } catch {}
  if (told.type !== 'start') return;
  turns += 5;
  wheel.style.transform = 'rotate(' + (turns * 360 - (told.data + 0.5) * ${angle}) + 'deg)';
  setTimeout(() => tell('endPrize'), 3200);
};
addEventListener('message', hear);
document.addEventListener('message', hear);
</script>`,
  );
}
