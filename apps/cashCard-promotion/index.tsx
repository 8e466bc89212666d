import { StyleSheet, View } from 'react-native';
import { msg } from '../../core/msg';
import { Relax } from '../../core/state/store';
import { device } from '../../platform/device';
import { FilteredListing } from '../../tykit/biz/listing/filtered/FilteredListing';
import { listingScreen } from '../../tykit/biz/listing/listingScreen';
import { PromotionSearchBar } from '../../tykit/biz/listing/promotion/PromotionSearchBar';
import { ButtonPair } from '../../tykit/buttons/ButtonPair';
import { look } from '../../tykit/look';
import { Header } from '../../tykit/page/Header';
import { HintBar } from '../../tykit/page/HintBar';
import { CashCardPromotionStore, cashCardGoodsQL } from './store';

const back = () => msg.emit('router: back');
const openCart = () => msg.emit('router: goToNext', { routeName: 'PurchaseOrderWithoutBottom' });

const Goods = Relax<CashCardPromotionStore>()(
  { question: cashCardGoodsQL, card: 'fudianCardVO' },
  ({ relaxProps: { question, card } }) => {
    const { activityName = '兑换商品', activityTimeBegin: begin, activityTimeEnd: end = '' } = card ?? {};
    return (
      <View style={{ flex: 1 }}>
        <FilteredListing
          hasBottom
          question={question}
          header={
            <>
              <Header title={activityName} barColor="dark-content" />
              {begin && (
                <HintBar
                  style={{ marginBottom: look.gap }}
                  text={`${begin.slice(0, 16)}-${end.slice(0, 16)}可使用福点兑换以下商品`}
                />
              )}
              <PromotionSearchBar />
            </>
          }
        />
        <View style={styles.bar}>
          <ButtonPair other={{ text: '返回', onPress: back }} main={{ text: '去购物车', onPress: openCart }} />
        </View>
      </View>
    );
  },
);

/** What a welfare-point card buys, searched and narrowed like all goods. */
export default listingScreen(CashCardPromotionStore, Goods);

const styles = StyleSheet.create({
  bar: {
    paddingHorizontal: look.edge,
    paddingTop: 8,
    paddingBottom: 8 + device.insets.bottom,
    backgroundColor: look.card,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: look.hairline,
  },
});
