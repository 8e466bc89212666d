import { Relax } from '~/core/state/store';
import { FilteredListing } from '~/tykit/biz/listing/filtered/FilteredListing';
import { listingScreen } from '~/tykit/biz/listing/listingScreen';
import { PromotionBar } from '~/tykit/biz/listing/promotion/PromotionBar';
import { promotionRow } from '~/tykit/biz/listing/promotion/PromotionGoodsItem';
import { PromotionSearchBar } from '~/tykit/biz/listing/promotion/PromotionSearchBar';
import { Header } from '~/tykit/page/Header';
import { CouponPromotionHeader } from './CouponPromotionHeader';
import { CouponPromotionStore, couponGoodsQL } from './store';

const CouponPromotionView = Relax<CouponPromotionStore>()(
  { question: couponGoodsQL },
  ({ relaxProps: { question } }) => (
    <FilteredListing
      question={question}
      renderRow={promotionRow}
      header={
        <>
          <Header title="优惠券活动" />
          <PromotionSearchBar />
          <CouponPromotionHeader />
        </>
      }
    >
      <PromotionBar />
    </FilteredListing>
  ),
);

/** The goods that a coupon can be used for. */
export default listingScreen(CouponPromotionStore, CouponPromotionView);
