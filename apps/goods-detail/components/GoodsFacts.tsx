import { ThirdPlatformType } from '~/api/records/goods';
import { serverNow } from '~/api/serverClock';
import { QL, Relax, type StateMap } from '~/core/state/store';
import { presaleByRecord } from '~/tykit/biz/choose/spu/phases';
import { DetailCard } from '~/tykit/biz/goods/detail/DetailRow';
import { NewMemberEntrance, PaidMemberEntrance } from '~/tykit/biz/goods/detail/entrances';
import { FreightRow } from '~/tykit/biz/goods/detail/FreightRow';
import { GoodsDetailPromotion } from '~/tykit/biz/goods/detail/PromotionRow';
import { RestrictedSaleRow } from '~/tykit/biz/goods/detail/RestrictedSale';
import { SaleSteps } from '~/tykit/biz/goods/detail/SaleSteps';
import { GoodsDetailSpec } from '~/tykit/biz/goods/detail/SpecRow';
import { appointmentSteps, bookingSteps } from '~/tykit/biz/goods/detail/saleSteps';
import { AddressRow, CouponRow } from '~/tykit/biz/goods/page/rows';
import { getMarketing, MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { hasFreight } from '../loaders/delivery';
import type { DetailState } from '../state';
import type { GoodsDetailStore } from '../store';

const freightQL = QL('has freight', [[], (state: StateMap<DetailState>) => hasFreight(state.toObject())]);

/** Links to the offers for newcomers and for paying members, where the goods have such a price. */
export const Entrances = Relax<GoodsDetailStore>()(
  ['goodsInfo', 'getNewMemberCouponPrice'],
  ({ relaxProps: { goodsInfo, getNewMemberCouponPrice } }) => {
    if (!goodsInfo) return null;
    const { marketingPluginLabels, goodsInfoId } = goodsInfo;
    const isForMembers = getMarketing(marketingPluginLabels, MarketingTypeEnum.PayMemberLevelPrice);
    const isForNewcomers = getMarketing(marketingPluginLabels, MarketingTypeEnum.NewPrice)?.canfetchFlag;
    return (
      <>
        {isForMembers && <PaidMemberEntrance key={goodsInfoId} skuId={goodsInfoId} />}
        {isForNewcomers && <NewMemberEntrance onTake={getNewMemberCouponPrice} />}
      </>
    );
  },
);

/** The stages of an appointment sale or a presale. */
export const Steps = Relax<GoodsDetailStore>()(
  ['goodsInfo', 'appointmentSaleVO', 'bookingSaleVO', 'changeAppointmentRuleVisible', 'changePreSaleRuleVisible'],
  ({ relaxProps: { goodsInfo, appointmentSaleVO, bookingSaleVO, ...store } }) => {
    const now = serverNow();
    if (goodsInfo?.buyPoint) return null;
    if (bookingSaleVO?.id) {
      if (!presaleByRecord(bookingSaleVO, now)) return null;
      const title = bookingSaleVO.bookingType === 0 ? '预售规则' : '开售后凭预约资格购买';
      return (
        <SaleSteps title={title} steps={bookingSteps(bookingSaleVO, now)} onRule={store.changePreSaleRuleVisible} />
      );
    }
    if (!appointmentSaleVO?.id) return null;
    const title = appointmentSaleVO.appointmentType === 1 ? '开售后即可购买' : '开售后凭预约资格购买';
    return (
      <SaleSteps
        title={title}
        steps={appointmentSteps(appointmentSaleVO, now)}
        onRule={store.changeAppointmentRuleVisible}
      />
    );
  },
);

/** The rows for promotions, coupons, specs, address and freight. */
export const GoodsFacts = Relax<GoodsDetailStore>()(
  [
    'goodsInfo',
    'goods',
    'goodsInfos',
    'goodsSpecs',
    'goodsInfoSpecDetailRelList',
    'isShowTips',
    'showTipsText',
    'vopPromise',
    'freightInfo',
    'showModal',
    'openChooser',
    'changeNoStockVisible',
    'changeNoStockAddressVisible',
    'changeFreight',
    'changeShowTipsVisible',
    { hasFreight: freightQL },
  ],
  ({ relaxProps }) => {
    const { goodsInfo, goods, goodsSpecs, isShowTips, showTipsText, ...page } = relaxProps;
    if (!goodsInfo) return null;
    const isMissing = isShowTips === 1;
    /** If an outside source can't deliver the SKU to the address, offers other SKUs or, without specs, other addresses. */
    const choose = () => {
      if (!isMissing || goodsInfo.thirdPlatformType !== ThirdPlatformType.JD) page.openChooser('2');
      else if (goodsSpecs.length) page.changeNoStockVisible(true);
      else void page.changeNoStockAddressVisible(true);
    };
    return (
      <DetailCard>
        <GoodsDetailPromotion sku={goodsInfo} goods={goods} onPress={() => void page.showModal()} />
        <CouponRow />
        <GoodsDetailSpec
          sku={goodsInfo}
          goods={goods}
          skus={page.goodsInfos}
          relations={page.goodsInfoSpecDetailRelList}
          onPress={choose}
        />
        <AddressRow isMissing={isMissing} promiseTips={page.vopPromise.promiseTips} />
        {page.hasFreight && <FreightRow freight={page.freightInfo} onPress={() => page.changeFreight(true)} />}
        {showTipsText && !isMissing ? (
          <RestrictedSaleRow text={showTipsText} onPress={() => page.changeShowTipsVisible(true)} />
        ) : null}
      </DetailCard>
    );
  },
);
