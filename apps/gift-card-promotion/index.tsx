import { View } from 'react-native';
import { Relax } from '~/core/state/store';
import { Listing } from '~/tykit/biz/listing/Listing';
import { listingScreen } from '~/tykit/biz/listing/listingScreen';
import { PromotionSearchBar } from '~/tykit/biz/listing/promotion/PromotionSearchBar';
import { Header } from '~/tykit/page/Header';
import { TYLoadingMask } from '~/tykit/page/LoadingMask';
import { GiftCardFilter, GiftCardScopeLine, GiftCardSettleBar, giftCardRow } from './components';
import { GiftCardPromotionStore, giftCardGoodsQL } from './store';

const Goods = Relax<GiftCardPromotionStore>()(
  ['turn', 'tabName', 'isBuying', 'takePage', 'enter', { question: giftCardGoodsQL }],
  ({ relaxProps: { question, turn, tabName, isBuying, takePage, enter } }) => (
    <View style={{ flex: 1 }}>
      <TYLoadingMask isTYLoading={isBuying} />
      <Listing
        key={turn}
        hasFilter
        question={question}
        renderRow={giftCardRow}
        onOptions={takePage}
        onRetry={() => void enter()}
        header={
          <>
            <Header title="适用商品" />
            <PromotionSearchBar placeholder="搜索商品" />
            <GiftCardScopeLine />
          </>
        }
      >
        <GiftCardSettleBar />
        {tabName === 'goodsFilter' && <GiftCardFilter />}
      </Listing>
    </View>
  ),
);

/** The goods that a gift card can be used for. */
export default listingScreen(GiftCardPromotionStore, Goods);
