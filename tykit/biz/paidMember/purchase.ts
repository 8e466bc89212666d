import { ask } from '~/api/ask';
import { findTries, mayBeAtWork } from '~/api/lostTries';
import type { PayingMemberLevelVO, PayingMemberPriceVO } from '~/api/records/membership';
import { serverNow } from '~/api/serverClock';
import { config } from '~/core/config';
import { type ApiResponse, hasAnswered, soon, succeeded } from '~/core/request/answer';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';

/**
 * The customer's purchases that were started and are not known to be paid, by the id of their price. Earlier versions of
 * the app have stored no time.
 */
type Begun = Record<string, { recordId: string; time?: number; isRefused?: boolean }>;
const ownKey = () => `${cache.BEGUN_MEMBERSHIPS}@${session.customerId}`;
/** In milliseconds: after a day the buyer means a new purchase. */
const DAY = 24 * 3_600_000;
async function readBegun(): Promise<Begun> {
  const all = Object.entries((await storage.getJson<Begun>(ownKey())) ?? {});
  return Object.fromEntries(all.filter(([, { time = serverNow() }]) => serverNow() - time < DAY));
}

/** Called when a purchase is paid. The next one gets a new record. */
export async function endPurchase(recordId: string): Promise<void> {
  const others = Object.entries(await readBegun()).filter(([, purchase]) => purchase.recordId !== recordId);
  await storage.setJson(ownKey(), Object.fromEntries(others));
}

/**
 * Called when the mall has refused a payment. The next purchase gets a new record, unless this one turns out to be paid:
 * another app may have begun to pay for it before.
 */
export async function notePurchaseRefused(recordId: string): Promise<void> {
  const purchases = Object.entries(await readBegun()).map(([priceId, purchase]) => [
    priceId,
    purchase.recordId === recordId ? { ...purchase, isRefused: true } : purchase,
  ]);
  await storage.setJson(ownKey(), Object.fromEntries(purchases));
}

interface Purchase {
  recordId: string;
  /** The mall has received the money meanwhile. */
  isPaid: boolean;
}

/**
 * The purchase already started at this price; undefined if it can't be paid any more. Fails if the mall doesn't answer
 * whether it can be, or was paid, since a new one might then be paid a second time.
 */
async function findBegun({ priceId, priceTotal }: PayingMemberPriceVO): Promise<ApiResponse<Purchase> | undefined> {
  const { recordId, isRefused } = (await readBegun())[priceId] ?? {};
  if (!recordId) return undefined;
  const [bill, state, payments] = await Promise.all([
    ask('GET /paymember/:recordId', { recordId }),
    soon(ask('GET /pay/aliPay/check/:tid/:state', { tid: recordId, state: 'AUDIT' })),
    findTries({ what: ['payment', recordId] }),
  ]);
  const isPaid = succeeded(state) && String(state.context) === '1';
  if (isPaid) await endPurchase(recordId);
  // The cashier can't show a purchase whose amount the mall doesn't tell.
  const { payAmount } = bill.context?.payingMemberRecordTempVO ?? {};
  const isOpen = !isRefused && Number(payAmount) === Number(priceTotal);
  if (isPaid || isOpen || mayBeAtWork(payments)) return { code: config.SUCCESS_CODE, context: { recordId, isPaid } };
  const unanswered = [bill, state].find((answer) => !hasAnswered(answer));
  return unanswered && { ...unanswered, context: undefined };
}

/** Starts the purchase of a membership. Until it is paid, further calls return the same purchase. */
export async function beginPurchase(
  level: Pick<PayingMemberLevelVO, 'levelId' | 'levelName' | 'levelNickName'>,
  price: PayingMemberPriceVO,
): Promise<ApiResponse<Purchase>> {
  const begun = await findBegun(price);
  if (begun) return begun;
  const { levelId, levelName, levelNickName } = level;
  const { priceId } = price;
  const answer = await ask('POST /paymember/commit', {
    body: { levelId: price.levelId ?? levelId, priceId, levelName, levelNickName },
  });
  const recordId = answer.context?.payingMemberRecordTempVO?.recordId;
  if (!succeeded(answer)) return { ...answer, context: undefined };
  if (!recordId) return { code: '' };
  await storage.setJson(ownKey(), { ...(await readBegun()), [priceId]: { recordId, time: serverNow() } });
  return { ...answer, context: { recordId, isPaid: false } };
}
