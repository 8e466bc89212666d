import { type DetailedSku, SaleType } from '~/api/records/goods';
import type { MarketingSuit } from '~/api/records/promotions';
import { formatBy } from '~/core/util/date';
import { isSameId } from '~/core/util/sameId';
import { presaleByRecord } from '~/tykit/biz/choose/spu/phases';
import type { PageRecord } from '~/tykit/biz/goods/page/record';
import { getMarketing, getMarketingFull, MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { RESOLD } from '~/tykit/biz/statistics/pageViews';

const SUIT = '6';
const BY_APPOINTMENT = '102';
const PAID_IN_FULL = '103';
const BY_DEPOSIT = '105';

interface Activity {
  marketingId?: string | number;
  marketingType?: string | number;
}

/** The activity under which a SKU is sold, or its promotions if it has none. */
function activitiesOf(sku: DetailedSku, now: number): Activity[] {
  const { bookingSaleVO, appointmentSaleVO, marketingPluginLabels } = sku;
  if (bookingSaleVO?.bookingType === 0) {
    return [{ marketingId: bookingSaleVO.bookingSaleGoods?.id, marketingType: PAID_IN_FULL }];
  }
  if (bookingSaleVO?.bookingType === 1 && presaleByRecord(bookingSaleVO, now)) {
    return [{ marketingId: bookingSaleVO.bookingSaleGoods?.id, marketingType: BY_DEPOSIT }];
  }
  if (appointmentSaleVO) {
    return [{ marketingId: appointmentSaleVO.appointmentSaleGood?.id, marketingType: BY_APPOINTMENT }];
  }
  const flashSale = getMarketing(marketingPluginLabels, MarketingTypeEnum.FlashSale);
  if (flashSale) {
    const { startTime = '', marketingType } = flashSale;
    return [{ marketingId: formatBy(startTime, 'yyyyMMddhhmmss'), marketingType }];
  }
  return getMarketingFull(marketingPluginLabels)
    .filter(({ marketingType }) => marketingType !== MarketingTypeEnum.FullCoupon)
    .map(({ marketingId, marketingType }) => ({ marketingId, marketingType }));
}

/** The goods on show, for the mall's statistics: one SKU, or all SKUs of goods that are sold wholesale. */
export function viewedItems(record: PageRecord, skuId: string, suits: readonly MarketingSuit[], now: number) {
  const { goods, goodsInfo, goodsInfos = goodsInfo ? [goodsInfo] : [], distributionGoods } = record;
  const shopId = goods?.companyInfoId === undefined ? undefined : Number(goods.companyInfoId);
  return goodsInfos
    .filter(({ goodsInfoId }) => goods?.saleType === SaleType.WHOLESALE || isSameId(goodsInfoId, skuId))
    .map((sku) => ({
      skuId: sku.goodsInfoId,
      shopId,
      marketingList: [
        ...suits
          .filter(({ suitsRelationGoodsInfoVOList = [] }) =>
            suitsRelationGoodsInfoVOList.some(({ goodInfoId }) => isSameId(goodInfoId, sku.goodsInfoId)),
          )
          .map((suit) => ({ marketingId: suit.marketingSuitsGoodsInfoDetailVO?.marketingId, marketingType: SUIT })),
        ...activitiesOf(sku, now),
        ...(distributionGoods ? [{ marketingId: skuId, marketingType: RESOLD }] : []),
      ],
    }));
}
