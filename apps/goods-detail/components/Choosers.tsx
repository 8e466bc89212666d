import { SaleType } from '~/api/records/goods';
import { serverNow } from '~/api/serverClock';
import { Relax } from '~/core/state/store';
import { GoodsChoose } from '~/tykit/biz/choose/points/GoodsChoose';
import { RetailChoose3, TYRetailChoose2 } from '~/tykit/biz/choose/retail/RetailChoose';
import { TYWholesaleChoose2 } from '~/tykit/biz/choose/wholesale/WholesaleChoose';
import { isPresaleNow, openTypeOf } from '../rules/openType';
import { asSold } from '../rules/rush';
import type { GoodsDetailStore } from '../store';

/** `isShowTips` of a SKU that isn't available at the buyer's address. */
const MISSING = 1;

/** The sheet in which a SKU and a quantity are chosen. The kind of goods decides which sheet opens. */
export const Choosers = Relax<GoodsDetailStore, { onAdd: (eventType: number) => void }>()(
  [
    'spuContext',
    'skuId',
    'pointsGoodsId',
    'pointsGoodsList',
    'goodsInfo',
    'openType',
    'isPay',
    'isItInvalid',
    'isShowTips',
    'waitGetLength',
    'switchFlag',
    'flashsaleGoods',
    'flashsaleGoodsFlag',
    'flashSaleGoodsVOS',
    'snapUpGoodsVOS',
    'isFlashsaleGoodsOriginalPriceFlag',
    'isSnapUpGoodsOriginalPriceFlag',
    'snapUpGoods',
    'snapUpGoodsFlag',
    'appointmentSaleVO',
    'bookingSaleVO',
    'subscriptionFlag',
    'iepInfo',
    'showRetailSaleVisible',
    'showWholeSaleVisible',
    'showNoStockVisible',
    'pointsExchangeVisible',
    'changeRetailSaleVisible',
    'changeWholesaleVisible',
    'changeNoStockVisible',
    'changePointsExchangeVisible',
    'fetchWithChangeSpec',
    'changeSpecVisibleAndRender',
    'queryPreBuyTime',
    '_didConfirm',
    'didConfirm',
  ],
  ({ onAdd, relaxProps }) => {
    const { goodsInfo, pointsGoodsId, pointsGoodsList, waitGetLength, ...page } = relaxProps;
    if (!page.spuContext) return null;
    const { goodsInfos } = page.spuContext;
    const spuContext = { ...page.spuContext, goodsInfos: goodsInfos?.map((sku) => asSold(sku, page)) };
    // The SKU can change while a chooser is open, so the way it is sold is worked out on each draw.
    const openType = openTypeOf(relaxProps, page.openType);
    const isPay = page.isPay || isPresaleNow(relaxProps, serverNow());
    if (pointsGoodsId) {
      return (
        <GoodsChoose
          data={{ ...spuContext, pointsGoodsId, pointsGoodsList }}
          visible={page.pointsExchangeVisible}
          changeSpecVisible={page.changePointsExchangeVisible}
        />
      );
    }
    if (spuContext.goods?.saleType === SaleType.WHOLESALE) {
      const { showNoStockVisible } = page;
      if (!page.showWholeSaleVisible && !showNoStockVisible) return null;
      // The sheet holds several SKUs, so only those that aren't available at the address are disabled.
      const skus = spuContext.goodsInfos?.map((sku) => (sku.isShowTips === MISSING ? { ...sku, stock: 0 } : sku));
      return (
        <TYWholesaleChoose2
          visible
          data={{ ...spuContext, goodsInfos: skus }}
          openType={showNoStockVisible ? '2' : openType}
          isPay={isPay}
          isDisabledBtn={page.isItInvalid}
          waitGetLength={waitGetLength}
          changeSpecVisible={showNoStockVisible ? page.changeNoStockVisible : page.changeWholesaleVisible}
          _clickGoods={onAdd}
          _didConfirm={(sku, skuId, lines) => void page.didConfirm({ num: 0, ...sku }, skuId, lines)}
        />
      );
    }
    const isRush = page.flashsaleGoodsFlag || page.snapUpGoodsFlag;
    const shared = {
      data: spuContext,
      skuId: page.skuId,
      openType,
      isPay,
      waitGetLength,
      isDisabledBtn: page.isItInvalid || page.isShowTips === MISSING,
      switchFlag: page.switchFlag,
      flashsaleGoodsFlag: isRush,
      flashsaleGoods: page.flashsaleGoodsFlag ? page.flashsaleGoods : page.snapUpGoods,
      appointmentSaleVO: page.appointmentSaleVO,
      subscriptionFlag: page.subscriptionFlag,
      isBuyCycle: goodsInfo?.isBuyCycle === 1,
      iepInfo: page.iepInfo,
      fetchWithChangeSpec: page.fetchWithChangeSpec,
      dataCallBack: page.changeSpecVisibleAndRender,
      queryPreBuyTime: page.queryPreBuyTime,
      _clickGoods: onAdd,
      _didConfirm: page._didConfirm,
    };
    return (
      <>
        <TYRetailChoose2
          {...shared}
          visible={page.showRetailSaleVisible}
          changeSpecVisible={page.changeRetailSaleVisible}
        />
        {page.showNoStockVisible && (
          <RetailChoose3 {...shared} openType="2" visible changeSpecVisible={page.changeNoStockVisible} />
        )}
      </>
    );
  },
);
