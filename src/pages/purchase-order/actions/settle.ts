import { ask } from '~/api/ask';
import { NOT_FOR_SALE, PROMOTION_ENDED, type TradeConfirmRequest } from '~/api/records/checkout';
import { isInFront } from '~/core/errand';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, BUSY, isRefused, succeeded, tipFailure } from '~/core/request/answer';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { withExtras } from '~/core/util/inTime';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { fullAddress } from '~/tykit/biz/address/text';
import { countsSent } from '~/tykit/biz/cart/countQueue';
import { openCheckout } from '~/tykit/biz/checkout/carryOver';
import { Confirm } from '~/tykit/modal/alerts';
import { cartMain, change } from '../constant';
import { programOf, purchaseOf } from '../rules/purchase';
import { fnCalculateDiscountDetail } from './discount';
import { dropAwaited } from './layers';
import { init, loaded } from './load';
import { tick } from './selection';
import { changesDone } from './underWay';

/** Opens the login. Afterwards the customer returns to the cart, which then contains the visitor's goods. */
export function onGoLoginClick(): void {
  const isTab = session.currentRouteName !== 'PurchaseOrderWithoutBottom';
  const routeName = isTab ? 'PurchaseOrder' : 'PurchaseOrderWithoutBottom';
  msg.emit('loginModal:toggleVisible', { callBack: () => msg.emit('router: goToNext', { routeName }) });
}

/** Takes coupons that lower the price on the buyer's behalf. If that fails, the purchase goes on. */
async function takeCoupons(): Promise<void> {
  await fnCalculateDiscountDetail();
  const { discountInfo, tickedIds } = cartMain.read();
  if (discountInfo?.hasWaitFetchedFlag)
    await ask('POST /coupon-code/auto-fetch-coupons', { body: { goodsInfoIds: tickedIds } });
}

async function openOrder(request: TradeConfirmRequest): Promise<void> {
  const cart = cartMain.read();
  const address = cart.currentAddressInfo;
  // Preloads the names of the address's regions for the checkout.
  if (address) void fullAddress(address);
  await storage.remove(cache.PRE_CONFIRM_ADDRESS);
  // The checkout starts with the address that the cart's prices were calculated for.
  await storage.setJson('confirmAddr', address ?? null);
  await openCheckout({}, { program: programOf(cart, request) });
}

const confirm = (body: TradeConfirmRequest) => ask('PUT /optimization/trade/confirm', { body });

const REASONS: Record<string, string> = {
  K050150: '很抱歉，预约活动已失效，请修改后重新提交！',
  K080170: '很抱歉，您的订单中包含预约中商品，请修改后重新提交！',
};

/** Shows why the purchase was refused. Resolves to true if the buyer wants to order without the promotions. */
function explain({ code, message }: ApiResponse): Promise<boolean> {
  return new Promise((resolve) => {
    const isGone = NOT_FOR_SALE.includes(code);
    const again = () => resolve(false);
    if (code !== PROMOTION_ENDED)
      return Confirm({
        title: isGone ? '商品失效提醒' : '提醒',
        text: REASONS[code] ?? message ?? BUSY,
        okText: '确定',
        okFn: again,
      });
    Confirm({
      title: '优惠失效提醒',
      text: message,
      cancelText: '重新下单',
      cancelFn: again,
      okText: '继续下单',
      okFn: () => resolve(true),
    });
  });
}

/** Handles a refusal. Unless the buyer goes on, the cart is loaded again. */
async function refused(answer: ApiResponse, request: TradeConfirmRequest): Promise<void> {
  if (!isRefused(answer)) return tipFailure(answer);
  if (await explain(answer)) {
    const forced = { ...request, forceConfirm: true };
    const second = await confirm(forced);
    if (succeeded(second)) return openOrder(forced);
    tipFailure(second);
  }
  const gone = NOT_FOR_SALE.includes(answer.code) ? (answer.errorData ?? []) : [];
  tick(gone, false);
  await init();
}

async function settle(): Promise<void> {
  const [areMade] = await Promise.all([changesDone(), countsSent()]);
  if (!areMade || !(await loaded())) return;
  // The server holds one purchase per customer. A buyer who has left the cart may have started another one.
  if (!isInFront()) return;
  // Remove the filter, so that the buyer sees everything that he orders.
  if (cartMain.read().filterStatus) change({ filterStatus: null });
  const cart = cartMain.read();
  const request = purchaseOf(cart);
  if (!request.tradeItems.length || Object.keys(cart.validateGoodsTipObj).length)
    return tip('商品有变化，请确认后再结算');
  // Don't wait long for the coupons: only the checkout needs them.
  const [answer] = await withExtras(confirm(request), takeCoupons());
  if (!isInFront()) return;
  await (succeeded(answer) ? openOrder(request) : refused(answer, request));
}

/** "结算": prepares a purchase of the ticked lines and opens its checkout. */
export async function onSettlementClick(): Promise<void> {
  const { isSettling, tickedIds } = cartMain.read();
  if (isSettling || !tickedIds.length) return;
  dropAwaited();
  if (!isLoginOrNotOpen()) return onGoLoginClick();
  // Start the work first, so that the request isn't delayed by drawing the loading mask.
  const settled = settle();
  cartMain.set({ isSettling: true });
  await settled.finally(() => cartMain.set({ isSettling: false }));
}
