import type { MovieActivityCustomerVO } from '../api/records/partners';
import { sum } from './amounts';
import { type Area, type Asked, held, type Mall, pageOf, refuse } from './mall';
import { type Customer, firstCustomer, people } from './people';
import { writeTime } from './time';
import { pagesOf } from './web/host';

/** A card for cinema tickets, with the tickets bought with it. */
export interface FilmCard {
  movieActivityId: string;
  activityName: string;
  organizationName: string;
  denomination: number;
  from: number;
  until: number;
  tickets: { film: string; price: number; time: string }[];
}

/** A customer's accounts at other companies: yuan at two versions of a cake shop and at a cinema, and film cards. */
interface Account {
  cakes: { 1?: number; 2?: number };
  cinema: number;
  films: FilmCard[];
}
const accounts = held(() => new Map<string, Account>());
const accountOf = (mall: Mall, { customerId }: Pick<Customer, 'customerId'>): Account => {
  const account = accounts(mall).get(customerId) ?? { cakes: {}, cinema: 0, films: [] };
  accounts(mall).set(customerId, account);
  return account;
};

/** Customer ids by the entry code in the address under which the mall has sent them to a partner. */
const entries = held(() => new Map<string, string>());

function enter({ mall, me, headers }: Asked<unknown>, path: string, more: Record<string, string> = {}): string {
  const entry = `e${entries(mall).size + 1}-${Math.random().toString(36).slice(2)}`;
  entries(mall).set(entry, me.customerId);
  return `${pagesOf({ headers })}/partner/${path}?${new URLSearchParams({ ...more, entry })}`;
}
export const visitorOf = (mall: Mall, query: URLSearchParams): Customer | undefined =>
  people(mall).customers.get(entries(mall).get(query.get('entry') ?? '') ?? '');

export const spent = ({ tickets }: FilmCard): number => sum(tickets.map(({ price }) => price));
export const left = (card: FilmCard): number => sum([card.denomination, -spent(card)]);
const isOver = (mall: Mall, { until }: FilmCard) => until <= mall.now();
export const filmCards = (mall: Mall, me: Pick<Customer, 'customerId'>): FilmCard[] => accountOf(mall, me).films;
export const openFilmCards = (mall: Mall, me: Pick<Customer, 'customerId'>): FilmCard[] =>
  filmCards(mall, me).filter((card) => !isOver(mall, card) && left(card) > 0);
export const cakeMoney = (mall: Mall, me: Customer): Account['cakes'] => accountOf(mall, me).cakes;
export const cinemaMoney = (mall: Mall, me: Customer): number => accountOf(mall, me).cinema;

const cardRecord = (mall: Mall, card: FilmCard): MovieActivityCustomerVO => ({
  movieActivityId: card.movieActivityId,
  activityName: card.activityName,
  organizationName: card.organizationName,
  denomination: card.denomination,
  usedAmount: spent(card),
  waitAmount: isOver(mall, card) ? 0 : left(card),
  expiredAmount: isOver(mall, card) ? left(card) : 0,
  activityTimeBegin: writeTime(card.from),
  activityTimeEnd: writeTime(card.until),
});

const DAY = 24 * 3_600_000;

function giveFilmCard(
  mall: Mall,
  me: Customer,
  activityName: string,
  denomination: number,
  from = mall.now(),
): FilmCard {
  const { films } = accountOf(mall, me);
  const card: FilmCard = {
    movieActivityId: `f${films.length + 1}`,
    activityName,
    organizationName: me.company?.enterpriseName ?? '福利商城',
    denomination,
    from,
    until: from + 90 * DAY,
    tickets: [],
  };
  films.push(card);
  return card;
}

const ownCard = ({ mall, me, body }: Asked<{ movieActivityId?: string | number }>): FilmCard =>
  filmCards(mall, me).find(({ movieActivityId }) => movieActivityId === String(body.movieActivityId)) ??
  refuse('K000009', '影票卡不存在');

const cakeShop = (question: Asked<{ type?: number }>, path: string) => {
  const version = Number(question.body.type) === 2 ? 2 : 1;
  return cakeMoney(question.mall, question.me)[version] === undefined
    ? null
    : enter(question, path, { version: String(version) });
};

/** Partners whose services employers buy for their staff: a cake shop, cinemas, a restaurant guide, mini programs. */
export const partners: Area = {
  customers: {
    'POST /dangaoss/queryCustomerBeilingReord': ({ mall, me }) => {
      const { 1: old, 2: current } = cakeMoney(mall, me);
      return { user_money: current, user_money_old: old };
    },
    'POST /dangaoss/jointEnterHomePage': (question) => cakeShop(question, 'cakes'),
    'POST /dangaoss/queryCustomerBeilingOrderListH5': (question) => cakeShop(question, 'cake-orders'),
    'POST /movieactivitycustomer/queryCustomerBeilingReord': ({ mall, me }) => ({
      totalRemain: sum(openFilmCards(mall, me).map(left)),
    }),
    'POST /movieactivitycustomer/page': ({ mall, me, body }) => {
      const all = filmCards(mall, me);
      const ended = all.filter((card) => isOver(mall, card));
      const used = all.filter((card) => !isOver(mall, card) && left(card) === 0);
      const running = openFilmCards(mall, me);
      const page = pageOf(body.cardStatus === 3 ? ended : running, body);
      return {
        movieActivityCustomerVOPage: { ...page, content: page.content.map((card) => cardRecord(mall, card)) },
        waitNum: running.length,
        usedNum: used.length,
        expiredNum: ended.length,
      };
    },
    'POST /movieactivitycustomer/queryCustomerListH5': (question) => {
      if (question.body.movieActivityId)
        return enter(question, 'films', { card: ownCard(question as never).movieActivityId });
      const [card] = openFilmCards(question.mall, question.me);
      return card ? enter(question, 'films', { card: card.movieActivityId, loginCode: '1' }) : null;
    },
    'POST /movieactivitycustomer/queryCustomerConsumerListH5': (question) =>
      enter(question, 'film-tickets', { card: ownCard(question).movieActivityId }),
    'GET /queryBalance': ({ mall, me }) => cinemaMoney(mall, me),
    'GET /pinucLogin': (question) => enter(question, 'gate', { reurl: '/partner/cinema' }),
    'GET /pinucDangaoLogin': (question) => enter(question, 'gate', { reurl: '/partner/cinema-cakes' }),
    'GET /michelin/getMichelinActivityUrl': () => ({ surl: 'guide.example.com/activity' }),
    'POST /third/login/third-aes-entry-customer-id': (question) => enter(question, 'service'),
  },
  everybody: {
    'POST /finclip/mini/list': () => ({ finclipVOList: miniPrograms }),
  },
  controls: {
    'give out film tickets': {
      title: '企业发放影票卡',
      needs: ['amount'],
      run: (mall, { amount = '100' }) => {
        giveFilmCard(mall, firstCustomer(mall), '员工观影季', Number(amount));
      },
    },
    'open a cake account': {
      title: '企业开通蛋糕账号（版本 1 或 2）',
      needs: ['version', 'amount'],
      run: (mall, { version = '1', amount = '200' }) => {
        cakeMoney(mall, firstCustomer(mall))[version === '2' ? 2 : 1] = Number(amount);
      },
    },
  },
  liveIn(mall, me) {
    const account = accountOf(mall, me);
    account.cakes = { 1: 200, 2: 68 };
    account.cinema = 45;
    giveFilmCard(mall, me, '春节档观影福利', 160).tickets.push({
      film: '流浪的云',
      price: 42.5,
      time: writeTime(mall.now() - DAY),
    });
    giveFilmCard(mall, me, '国庆观影季', 80, mall.now() - 120 * DAY);
  },
};

const miniPrograms = [
  { miniAppId: 'm1', name: '体检预约', desc: '全国三百家机构', logo: '/pictures/1fa7a.webp' },
  { miniAppId: 'm2', name: '停车缴费' },
  { miniAppId: 'm3', name: '班车时刻', desc: '园区通勤' },
  { miniAppId: 'm4', name: 'Fit健身', logo: '/pictures/1f3cb-fe0f.webp' },
  { miniAppId: 'm5', name: '图书漂流', desc: '借阅与捐赠' },
  { miniAppId: 'm6', name: '8点早餐', logo: '/pictures/1f950.webp' },
  { miniAppId: 'm7', name: '充电地图' },
];
