import { ask } from '~/api/ask';
import type { CartLine } from '~/api/records/cart';
import type { Id } from '~/api/records/common';
import { serverNow } from '~/api/serverClock';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import { inTime } from '~/core/util/inTime';
import { rememberAdded } from '~/tykit/biz/cart/added';
import { purchaseNumAdd } from '~/tykit/biz/cart/customerCart';
import { rushToBuyingFlashSaleGoodsInfo } from '~/tykit/biz/cart/flashSale';
import { addressKey, buyAtOnce, tradeLines } from '~/tykit/biz/choose/buyAtOnce';
import type { CountedSku } from '~/tykit/biz/choose/retail/model';
import type { RetailChooseProps } from '~/tykit/biz/choose/retail/props';
import { isBuyStatus } from '~/tykit/biz/choose/spu/phases';
import { findAddress } from '~/tykit/biz/goods/page/address';
import type { PageAddress } from '~/tykit/biz/goods/page/state';
import { TYkit } from '~/tykit/biz/TYkit';
import { DetailLoader } from './loading';
import { isAppointed } from './rules/openType';

const addToCart = (goodsInfoId: string, count: number): Promise<ApiResponse> =>
  purchaseNumAdd(goodsInfoId, count, { businessModel: 'duv' });

export const OFFLINE = '网络不给力，请稍后再试';

type Confirm = NonNullable<RetailChooseProps['_didConfirm']>;

/** The ways to buy the goods on the page. */
export abstract class DetailBuyer extends DetailLoader {
  purchase = async (skuId: string, count: number, stock: number): Promise<void> => {
    if (count > stock) return tip(`库存${stock}`);
    const answer = await addToCart(skuId, count);
    if (!succeeded(answer)) {
      tipFailure(answer);
      return msg.emit('router: renewFront');
    }
    rememberAdded([skuId]);
    tip('加入成功');
    // Has the bar and the tabs load the cart's count again. If that fails, they keep the old one.
    msg.emit('purchaseNum:refresh');
  };

  /** Buys from a chooser: a SKU as an object, or pieces of a flash sale, where the buyer has to queue. */
  _didConfirm = (...bought: Parameters<Confirm>): unknown => {
    const [first, , third, fourth, marketingId] = bought;
    if (typeof first === 'object') return this.didConfirm(first, '', [], undefined, marketingId);
    const { skuId, pointsGoodsId } = this.now;
    return rushToBuyingFlashSaleGoodsInfo(first ?? '', Number(fourth || third), {
      skuId,
      pointsGoodsId,
      initFirst: false,
    });
  };

  /** Leads to the checkout with one SKU, or with several that are sold wholesale. */
  didConfirm = async (
    sku: CountedSku,
    skuId = '',
    skuLines: readonly CartLine[] = [],
    _unread?: unknown,
    marketingId?: Id | null,
  ): Promise<void> => {
    const { goods, buriedPointParams } = this.now;
    let { defaultAddr } = this.now;
    if (!TYkit.isVirtualGoods(goods?.goodsType)) {
      // The address could not be loaded when the page opened.
      if (defaultAddr === undefined) defaultAddr = await inTime(findAddress());
      if (defaultAddr === null) return tip('请选择收货地址');
      if (sku.restrictedAddressFlag) return tip('此收货地址不支持发货，请更换收货地址');
    }
    try {
      // The buyer may have changed the SKU in the open chooser, so its activity may not have loaded yet.
      if (!(await this.salesKnown())) return tip(OFFLINE);
      const now = serverNow();
      if (isAppointed(this.now, now)) {
        // An appointment has no checkout that could load the address later, so the address is needed now.
        if (defaultAddr === undefined && !TYkit.isVirtualGoods(goods?.goodsType)) return tip(OFFLINE);
        return await this.#appoint(sku, defaultAddr);
      }
      await inTime(this.getCouponIfNeed(sku.goodsInfoId));

      const { appointmentSaleVO, bookingSaleVO } = this.now;
      const lines = tradeLines({ sku, skuLines, marketingId, appointmentSaleVO, bookingSaleVO, now });
      await buyAtOnce(lines, {
        address: defaultAddr,
        skuId: skuId || sku.goodsInfoId,
        buriedPointParams: buriedPointParams.type ? buriedPointParams : {},
      });
    } catch {
      tip('立即购买失败');
    }
  };

  /** Makes an appointment to buy the goods. If it succeeds, they are also put into the cart. */
  async #appoint({ goodsInfoId, num }: CountedSku, address?: PageAddress | null): Promise<void> {
    const { appointmentSaleVO = {}, goods } = this.now;
    const answer = await ask('POST /appointmentsale/rushToAppointmentSaleGoods', {
      body: {
        appointmentSaleId: appointmentSaleVO.id,
        skuId: appointmentSaleVO.appointmentSaleGood?.goodsInfoId ?? goodsInfoId,
        addressId: addressKey(address),
      },
    });
    const isOpen = isBuyStatus(appointmentSaleVO, serverNow()) === '预约中';
    if (succeeded(answer)) {
      this.set({ subscriptionFlag: true });
      if (isOpen && !TYkit.isVirtualGoods(goods?.goodsType) && succeeded(await addToCart(goodsInfoId, num))) {
        msg.emit('purchaseNum:refresh');
      }
    }
    this.set({ showRetailSaleVisible: false });
    if (succeeded(answer)) tip('预约成功，可前往我的-预约查看预约记录');
    else tipFailure(answer);
  }
}
