import type { Mall } from '../mall';
import { visitorOf } from '../partners';
import { people } from '../people';
import { page, safe, says } from './page';

const TALK = `<div id="talk"></div>
<form class="card" style="display:flex;gap:8px"><input name="said" placeholder="请输入您的问题" autocomplete="off"
style="flex:1;min-width:0;height:32px;border:1px solid #ddd;border-radius:16px;padding:0 12px;font-size:16px"><button style="height:32px">发送</button></form>
<script>
function line(text, mine) {
  var row = document.createElement('div');
  row.className = 'card';
  row.textContent = text;
  if (mine) row.style.cssText = 'margin-left:60px;background:#FFE3DC';
  talk.append(row);
}
document.forms[0].addEventListener('submit', function (event) {
  event.preventDefault();
  var field = event.target.said;
  if (!field.value.trim()) return;
  line(field.value, true);
  field.value = '';
  setTimeout(line, 400, '已收到您的问题，客服正在为您查询，请稍候。');
});
</script>`;

function chat(name: string | undefined, about: string[], end = ''): string {
  const greeting = `${name ?? '您'}好，我是客服小云，请问有什么可以帮您？`;
  return page(
    '在线客服',
    `${about.map((line) => `<div class="card">${safe(line)}</div>`).join('')}<div class="card">${safe(greeting)}</div>${TALK}${end}`,
  );
}

/** Chat pages: with the mall's customer service, and with a partner's. */
export function servicePage(mall: Mall, pathname: string, query: URLSearchParams): string | undefined {
  const nameOf = (customerId: string | null) => people(mall).customers.get(customerId ?? '')?.name;
  if (pathname === '/partner/service') return chat(visitorOf(mall, query)?.name, []);
  if (pathname === '/mobile/pages/package-E/qiyu-kefu/index') {
    const about = { orderId: '咨询订单：', skuId: '咨询商品：' };
    const lines = Object.entries(about).flatMap(([key, text]) => (query.get(key) ? text + query.get(key) : []));
    return chat(nameOf(query.get('customerId')), lines, `<button ${says({ isBack: true })}>结束会话</button>`);
  }
  if (pathname === '/mobile/pages/package-A/customer/qiyu-message-list/index') {
    const name = nameOf(query.get('customerId'));
    const news = name ? `${name}，您最近没有新的客服消息` : '登录后查看客服消息';
    return page('客服消息', `<div class="card">${safe(news)}</div>`);
  }
  return undefined;
}
