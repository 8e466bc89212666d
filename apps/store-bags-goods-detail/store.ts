import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { type ApiResponse, alertFailure, isDecided, succeeded, tipFailure } from '~/core/request/answer';
import { checkNavigate, isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { openCheckout } from '~/tykit/biz/checkout/carryOver';
import { GoodsPageStore } from '~/tykit/biz/goods/page/store';
import { Confirm } from '~/tykit/modal/alerts';

/** Nobody comes back to a pack that he can't have. */
const openPacks = () => msg.emit('router: replace', { routeName: 'StoreBags' });

/** Without an answer, or without a login, the server has not refused anything. */
const isRefused = (answer: ApiResponse) => isDecided(answer) && !answer.isTold;

/** A gift pack: who buys it becomes a distributor. */
export class StoreBagsGoodsDetailStore extends GoodsPageStore {
  /** Whether it is still sold as one. */
  async #verify(skuId: string): Promise<ApiResponse> {
    const answer = await ask('GET /distribute/verify/storeBags/sku/:skuId', { skuId });
    if (!succeeded(answer) && isRefused(answer))
      Confirm({ text: '很抱歉，商品已失效,请重新选择', okText: '确定', okFn: openPacks });
    return answer;
  }

  protected override async mayShow(skuId: string): Promise<boolean> {
    const answer = await this.#verify(skuId);
    if (!succeeded(answer) && !isRefused(answer)) this.fail(answer);
    return succeeded(answer);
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
    const valid = await this.#verify(goodsInfoId);
    if (!succeeded(valid)) return isRefused(valid) ? undefined : tipFailure(valid);
    const answer = await ask('POST /optimization/trade/store-bags-buy', { body: { goodsInfoId } });
    if (succeeded(answer)) return openCheckout({}, { instead: true });
    if (isRefused(answer)) alertFailure(answer, openPacks);
    else tipFailure(answer);
  }
}
