import { NavigationContext } from '@react-navigation/native';
import { Component, type ContextType } from 'react';
import { CacheDecorator } from '../../core/request/cacheDecorator';
import type { ScreenProps } from '../../core/routes';
import { noop, Relax, StoreProvider } from '../../core/state/store';
import { FilteredListing } from '../../tykit/biz/listing/filtered/FilteredListing';
import { PromotionBar } from '../../tykit/biz/listing/promotion/PromotionBar';
import { promotionRow } from '../../tykit/biz/listing/promotion/PromotionGoodsItem';
import { PromotionSearchBar } from '../../tykit/biz/listing/promotion/PromotionSearchBar';
import { Header } from '../../tykit/page/Header';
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
          <Header title="优惠券活动" barColor="dark-content" />
          <PromotionSearchBar />
          <CouponPromotionHeader />
        </>
      }
    >
      <PromotionBar />
    </FilteredListing>
  ),
);

/** The goods that a coupon is for. */
class CouponPromotion extends Component<ScreenProps<'CouponPromotion'>> {
  static override contextType = NavigationContext;
  store!: CouponPromotionStore;
  #off = noop;

  override componentDidMount() {
    const navigation = this.context as ContextType<typeof NavigationContext>;
    this.#off = this.store.onEnter(navigation, () => this.store.init(this.props.route.params));
  }
  override componentWillUnmount() {
    this.#off();
  }

  override render() {
    return <CouponPromotionView />;
  }
}

export default CacheDecorator()(StoreProvider(CouponPromotionStore)(CouponPromotion));
