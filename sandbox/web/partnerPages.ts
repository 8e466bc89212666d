import type { Mall } from '../mall';
import { cakeMoney, cinemaMoney, filmCards, left, openFilmCards, visitorOf } from '../partners';
import type { Customer } from '../people';
import { writeTime } from '../time';
import { page, safe } from './page';

const card = (...lines: unknown[]) => `<div class="card">${lines.map(safe).join('<br>')}</div>`;
const link = (text: string, query: URLSearchParams, path: string, more: Record<string, string> = {}) =>
  `<a class="card" style="display:block;color:#333;text-decoration:none" href="${path}?${safe(new URLSearchParams({ ...Object.fromEntries(query), ...more }))}">${safe(text)} ›</a>`;

const films = [
  { film: '流浪的云', price: 42.5 },
  { film: '夏日汽水', price: 38 },
  { film: '长河故事', price: 45 },
];

/** Films to choose from. The customer pays for tickets with the card through which he came. */
function cinema(mall: Mall, me: Customer, query: URLSearchParams): string {
  const owned = openFilmCards(mall, me).find(({ movieActivityId }) => movieActivityId === query.get('card'));
  const wanted = films.find(({ film }) => film === query.get('buy'));
  if (owned && wanted && wanted.price <= left(owned)) {
    owned.tickets.push({ ...wanted, time: writeTime(mall.now()) });
    return page(
      '出票成功',
      card('出票成功', wanted.film, `可用余额 ¥${left(owned).toFixed(2)}`) +
        link('继续选片', query, 'films', { buy: '' }),
    );
  }
  const rows = films.map(({ film, price }) => link(`${film} ¥${price.toFixed(2)} 购票`, query, 'films', { buy: film }));
  return page(
    '选择影片',
    card(`可用余额 ¥${(owned ? left(owned) : 0).toFixed(2)}`, wanted ? '余额不足' : '') + rows.join(''),
  );
}

function tickets(mall: Mall, me: Customer, query: URLSearchParams): string {
  const owned = filmCards(mall, me).find(({ movieActivityId }) => movieActivityId === query.get('card'));
  const rows = owned?.tickets.map(({ film, price, time }) => card(film, `¥${price.toFixed(2)}`, time)) ?? [];
  return page('消费记录', rows.join('') || card('暂无消费记录'));
}

/** The sites of the mall's partners. They recognise a customer by the entry code in his address. */
export function partnerPage(mall: Mall, pathname: string, query: URLSearchParams): string | undefined {
  const [, place] = /^\/partner\/([\w-]+)$/.exec(pathname) ?? [];
  if (!place) return undefined;
  const me = visitorOf(mall, query);
  if (!me) return page('请重新进入', card('登录已失效，请从商城重新进入'));
  const cakes = cakeMoney(mall, me)[query.get('version') === '2' ? 2 : 1] ?? 0;
  switch (place) {
    case 'cakes':
      return page('蛋糕叔叔', card(`余额 ¥${cakes}`) + link('我的订单', query, 'cake-orders'));
    case 'cake-orders':
      return page('我的蛋糕订单', card(`余额 ¥${cakes}`, '还没有蛋糕订单') + link('去选蛋糕', query, 'cakes'));
    case 'films':
      return cinema(mall, me, query);
    case 'film-tickets':
      return tickets(mall, me, query);
    case 'gate': {
      const target = query.get('reurl') === '/partner/cinema-cakes' ? 'cinema-cakes' : 'cinema';
      return page(
        '正在进入',
        `<script>location.replace('${target}?entry=${encodeURIComponent(query.get('entry') ?? '')}')</script>`,
      );
    }
    case 'cinema':
      return page(
        '品诺电影',
        card(`余额 ¥${cinemaMoney(mall, me).toFixed(2)}`) + link('蛋糕专区', query, 'cinema-cakes'),
      );
    case 'cinema-cakes':
      return page('品诺蛋糕', card(`余额 ¥${cinemaMoney(mall, me).toFixed(2)}`) + link('电影专区', query, 'cinema'));
    default:
      return undefined;
  }
}
