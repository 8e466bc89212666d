/** The data that a checkout requests besides the purchase itself, with the names that the buyer sees. */
export const questions = {
  address: '收货地址',
  freight: '运费',
  payWays: '支付方式',
  pickup: '自提',
  invoices: '发票',
  points: '积分',
  coupons: '优惠券',
  cards: '福点',
} as const;

export type Question = keyof typeof questions;

/** Shown in a row whose request failed. A tap repeats the request. */
export const RETRY = '获取失败，点击重试';

/** Separates the unanswered questions that keep an order back from those that the buyer can do without. */
export function sortOpen(open: readonly Question[], needed: readonly Question[]): { needed: string; other: string } {
  const names = (some: readonly Question[]) => some.map((question) => questions[question]).join('、');
  return {
    needed: names(open.filter((question) => needed.includes(question))),
    other: names(open.filter((question) => !needed.includes(question))),
  };
}
