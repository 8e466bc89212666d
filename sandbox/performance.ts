import type { Performance, RankingRequest, RankingVO } from '../api/records/distribution';
import { sum } from './amounts';
import { isSold, type Promoted, promotedOrders } from './distribution';
import { allDistributors, distributorOf, invitedBy } from './distributors';
import type { Area, Asked, Mall } from './mall';
import type { Customer } from './people';
import { addMonths, readTime, startOfDay, writeTime } from './time';
import { type Trade, tradesOf } from './trade/trades';

const DAY = 86_400_000;
const LENGTH = { day: 10, month: 7 };

/** "2027-01-08" or "2027-01". */
const nameOf = (span: 'day' | 'month', time: number) => writeTime(time).slice(0, LENGTH[span]);

const totals = (orders: readonly Promoted[]) => ({
  saleAmount: sum(orders.map(({ saleAmount }) => saleAmount)),
  commission: sum(orders.map(({ commission }) => commission)),
});

/** Sums of the orders of each day or month, the newest first. */
function figures(orders: readonly Promoted[], span: 'day' | 'month') {
  const names = new Set(orders.map(({ trade }) => nameOf(span, trade.createTime)));
  return [...names]
    .sort((a, b) => b.localeCompare(a))
    .map((name) => ({ name, ...totals(orders.filter(({ trade }) => nameOf(span, trade.createTime) === name)) }));
}

/** The distributor's orders since a time. Only those that count as sold. */
const soldSince = ({ mall, me }: Pick<Asked, 'mall' | 'me'>, start: number): Promoted[] =>
  promotedOrders(mall, me).filter((order) => order.isSold && order.trade.createTime >= start);

const sums = (orders: readonly Promoted[]) => {
  const { saleAmount: totalSaleAmount, commission: totalCommission } = totals(orders);
  return { totalSaleAmount, totalCommission };
};

/** Start of the day `daysAgo` days ago. */
const startOf = (mall: Mall, daysAgo: number) => startOfDay(mall.now() - daysAgo * DAY);
/** Start of the month `monthsAgo` months ago. */
const startOfMonth = (mall: Mall, monthsAgo: number) =>
  addMonths(readTime(`${nameOf('month', mall.now())}-01 00:00:00`), -monthsAgo);

const CYCLES: Record<string, number> = { 0: 7, 1: 30 };

function byDay(question: Asked<{ dateCycleEnum?: string; month?: number | null; year?: number | null }>) {
  const { dateCycleEnum = '0', month, year } = question.body;
  const days = CYCLES[dateCycleEnum];
  const chosen = `${year}-${String(month).padStart(2, '0')}`;
  const sold = days
    ? soldSince(question, startOf(question.mall, days - 1))
    : soldSince(question, 0).filter(({ trade }) => nameOf('month', trade.createTime) === chosen);
  return { ...sums(sold), dataList: figures(sold, 'day').map(({ name, ...row }) => ({ ...row, targetDate: name })) };
}

/** The current month and the five before it. */
function byMonth(question: Asked<object>) {
  const sold = soldSince(question, startOfMonth(question.mall, 5));
  return { ...sums(sold), dataList: figures(sold, 'month').map(({ name, ...row }) => ({ ...row, targetMonth: name })) };
}

const thisMonth = (question: Asked<object>): { dataList: Performance[] } => ({
  dataList: [totals(soldSince(question, startOfMonth(question.mall, 0)))],
});

function yesterday(question: Asked<object>) {
  const [start, end] = [startOf(question.mall, 1), startOf(question.mall, 0)];
  const sold = soldSince(question, start).filter(({ trade }) => trade.createTime < end);
  return { performanceByDayVO: { ...totals(sold), targetDate: nameOf('day', start) } };
}

/** A customer's paid orders, the newest first. */
export const boughtBy = (mall: Mall, customer: Pick<Customer, 'customerId'>): Trade[] =>
  tradesOf(mall, customer).filter(isSold);

const LAST_PLACE = 100;

/** Ranks all distributors by the seven days before today. */
function ranking({ mall, me, body }: Asked<RankingRequest>) {
  const [start, end] = [startOf(mall, 7), startOf(mall, 0)];
  const isIn = (time: number) => time >= start && time < end;
  const entries = allDistributors(mall).map((one): RankingVO => {
    const invited = invitedBy(mall, one).filter(({ joinTime }) => isIn(joinTime));
    const sold = promotedOrders(mall, one).filter((order) => order.isSold && isIn(order.trade.createTime));
    return {
      id: `${distributorOf(mall, one)?.distributionId}-${body.type}`,
      customerId: one.customerId,
      name: one.name,
      img: one.avatar,
      inviteCount: invited.length,
      inviteAvailableCount: invited.filter((friend) => boughtBy(mall, friend).length).length,
      ...totals(sold),
    };
  });
  const ranked = entries
    .sort((a, b) => (b[body.type] ?? 0) - (a[body.type] ?? 0))
    // Distributors with a figure of 0 have no rank.
    .map((entry, at) => ({ ...entry, ranking: entry[body.type] ? String(at + 1) : undefined }));
  return {
    rankingVOList: ranked.filter((entry) => entry[body.type]).slice(0, LAST_PLACE),
    distributionCustomerRankingVO: ranked.find(({ customerId }) => customerId === me.customerId),
  };
}

/** Distributors' sales figures and their ranking. */
export const performance: Area = {
  customers: {
    'POST /distribution/performance/day': byDay,
    'POST /distribution/performance/month': byMonth,
    'POST /distribution/performance/summary/month': thisMonth,
    'POST /distribution/performance/yesterday': yesterday,
    'POST /distributeRanking/sales/ranking': ranking,
  },
};
