import { ask } from '~/api/ask';
import { succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { storedLogin } from '~/tykit/biz/account/loggedIn';
import { leaveForUserCentre } from '~/tykit/biz/account/userCentre';
import type { PageRecord } from '~/tykit/biz/goods/page/record';
import { GoodsPageStore } from '~/tykit/biz/goods/page/store';
import { Confirm } from '~/tykit/modal/alerts';

/** Goods as a distributor's own shop sells them. */
export class DistGoodsDetailStore extends GoodsPageStore {
  #goodsId = '';

  protected override opened({ goodsId }: ScreenProps<'DistributionGoodsDetail'>['route']['params']): void {
    this.#goodsId = goodsId ?? '';
  }

  /** A closed shop shows no goods. */
  protected override async askMayShow() {
    const shop = await ask('GET /distribute/check/status');
    return succeeded(shop) && !shop.context ? { code: 'closed' } : shop;
  }
  protected override mayNotShow(): void {
    Confirm({ text: '该店铺已失效，不可在店铺内购买商品', okText: '确定', okFn: leaveForUserCentre });
  }

  protected override async askRecord(skuId: string) {
    const customerId = (await storedLogin())?.customerId ?? '';
    const goodsId = this.#goodsId;
    return ask('GET /goods/shop/goods-detail/:customerId/:goodsId/:skuId', { customerId, goodsId, skuId });
  }
  protected override holdsAllSkus(): boolean {
    return true;
  }
  protected override loadAround(record: PageRecord): void {
    super.loadAround(record);
    this.reportView('GoodsDetail', [{ skuId: this.now.skuId, shopId: this.shopId }]);
  }
  /** Goods in a distributor's shop show neither reviews nor coupons. */
  protected override loadAbout(): void {}
}
