/** What a checkout asks besides the purchase itself, in the buyer's words. */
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

/** Shown in a row whose question got no answer. A tap asks again. */
export const RETRY = '获取失败，点击重试';

/** Parts the questions without an answer: some keep an order back, the buyer can do without the others. */
export function sortOpen(open: readonly Question[], needed: readonly Question[]): { needed: string; other: string } {
  const names = (some: readonly Question[]) => some.map((question) => questions[question]).join('、');
  return {
    needed: names(open.filter((question) => needed.includes(question))),
    other: names(open.filter((question) => !needed.includes(question))),
  };
}
