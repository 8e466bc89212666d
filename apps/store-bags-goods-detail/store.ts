import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { alertFailure, isRefused, succeeded, tipFailure } from '~/core/request/answer';
import { checkNavigate, isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { openCheckout } from '~/tykit/biz/checkout/carryOver';
import type { PageRecord } from '~/tykit/biz/goods/page/record';
import { GoodsPageStore } from '~/tykit/biz/goods/page/store';
import { Confirm } from '~/tykit/modal/alerts';

/** Replaces this page: the pack can't be bought, so there is no reason to come back. */
const openPacks = () => msg.emit('router: replace', { routeName: 'StoreBags' });

/** The state of a gift pack's page. Buying the pack makes the customer a distributor. */
export class StoreBagsGoodsDetailStore extends GoodsPageStore {
  /** Asks whether the goods are still sold as a gift pack. */
  protected override askMayShow(skuId: string) {
    return ask('GET /distribute/verify/storeBags/sku/:skuId', { skuId });
  }
  protected override mayNotShow(): void {
    Confirm({ text: '很抱歉，商品已失效,请重新选择', okText: '确定', okFn: openPacks });
  }

  protected override askRecord(skuId: string) {
    return isLoginOrNotOpen()
      ? ask('GET /goods/new/sku/storeBag/:skuId', { skuId })
      : ask('GET /goods/unLogin/new/sku/storeBag/:skuId', { skuId });
  }
  protected override loadAround(record: PageRecord): void {
    super.loadAround(record);
    this.reportView('GoodsDetail', [{ skuId: this.now.skuId, shopId: this.shopId }]);
  }
  /** The page shows only the pack: no reviews, coupons or other goods. */
  protected override loadAbout(): void {}
  protected override loadMall(): void {}

  /** Buys the pack. If a login is needed first, buying continues after it. */
  immediateBuy = (): unknown => checkNavigate(() => this.#buy());

  async #buy(): Promise<void> {
    const goodsInfoId = this.now.skuId;
    const valid = await this.askMayShow(goodsInfoId);
    if (!succeeded(valid)) return isRefused(valid) ? this.mayNotShow() : tipFailure(valid);
    const answer = await ask('POST /optimization/trade/store-bags-buy', { body: { goodsInfoId } });
    if (succeeded(answer)) return openCheckout({}, { instead: true });
    if (isRefused(answer)) alertFailure(answer, openPacks);
    else tipFailure(answer);
  }
}
