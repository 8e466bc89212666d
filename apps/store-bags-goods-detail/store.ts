import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { alertFailure, isRefused, succeeded, tipFailure } from '~/core/request/answer';
import { checkNavigate, isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { openCheckout } from '~/tykit/biz/checkout/carryOver';
import { GoodsPageStore } from '~/tykit/biz/goods/page/store';
import { Confirm } from '~/tykit/modal/alerts';

/** Nobody comes back to a pack that he can't have. */
const openPacks = () => msg.emit('router: replace', { routeName: 'StoreBags' });

/** A gift pack: who buys it becomes a distributor. */
export class StoreBagsGoodsDetailStore extends GoodsPageStore {
  /** Whether it is still sold as one. */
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
  /** Nothing but the pack itself is offered here. */
  protected override loadAbout(): void {}
  protected override loadMall(): void {}

  /** Whoever has to log in for it goes on buying. */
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
