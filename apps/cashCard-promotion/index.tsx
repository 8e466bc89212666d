import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { device } from '~/platform/device';
import { loadCategories } from '~/tykit/biz/cards/cardCategories';
import { CateSelectPanel } from '~/tykit/biz/listing/CateSelectPanel';
import { FilteredListing } from '~/tykit/biz/listing/filtered/FilteredListing';
import { listingScreen } from '~/tykit/biz/listing/listingScreen';
import { PromotionSearchBar } from '~/tykit/biz/listing/promotion/PromotionSearchBar';
import { GoodsListSortBar, GoodsListSortMenu } from '~/tykit/biz/listing/Sorting';
import { ButtonPair } from '~/tykit/buttons/ButtonPair';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { HintBar } from '~/tykit/page/HintBar';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { CashCardPromotionStore, cashCardGoodsQL } from './store';

const back = () => msg.emit('router: back');
const openCart = () => msg.emit('router: goToNext', { routeName: 'PurchaseOrderWithoutBottom' });

/** The menus that open below the sort bar: the ways to sort, or the categories of the goods that the card buys. */
const Menus = Relax<CashCardPromotionStore>()(
  ['tabName', 'selectedCate', 'activityCustomerId', 'ruleId', 'setCateId', 'closeShade'],
  ({ relaxProps: { tabName, selectedCate, setCateId, closeShade, ...card } }) =>
    tabName === 'goodsCate' ? (
      <CateSelectPanel
        cateId={selectedCate.cateId}
        ask={() => loadCategories(card)}
        onChoose={setCateId}
        onClose={closeShade}
      />
    ) : (
      tabName === 'goodsSort' && <GoodsListSortMenu />
    ),
);
const sorting = { bar: <GoodsListSortBar hasFilter />, menus: <Menus /> };

const Goods = Relax<CashCardPromotionStore>()(
  ['tabName', 'selectedCate', 'toggleShade', { question: cashCardGoodsQL, card: 'fudianCardVO' }],
  ({ relaxProps: { question, card, tabName, selectedCate, toggleShade } }) => {
    const { activityName = '兑换商品', activityTimeBegin: begin, activityTimeEnd: end = '' } = card ?? {};
    return (
      <FilteredListing
        question={question}
        isPay
        sorting={sorting}
        header={
          <>
            <Header title={activityName} />
            {begin && (
              <HintBar
                style={{ marginBottom: look.gap }}
                text={`${begin.slice(0, 16)}-${end.slice(0, 16)}可使用福点兑换以下商品`}
              />
            )}
            <PromotionSearchBar>
              <Tap label="分类" reach={8} onPress={() => toggleShade('goodsCate')} style={styles.category}>
                <Text numberOfLines={1}>{selectedCate.cateName}</Text>
                <Icon name={tabName === 'goodsCate' ? 'up' : 'down'} size={14} color={look.soft} />
              </Tap>
            </PromotionSearchBar>
          </>
        }
      >
        <View style={styles.bar}>
          <ButtonPair other={{ text: '返回', onPress: back }} main={{ text: '去购物车', onPress: openCart }} />
        </View>
      </FilteredListing>
    );
  },
);

/** The goods that a welfare-point card can buy, with search and filters. */
export default listingScreen(CashCardPromotionStore, Goods);

const styles = StyleSheet.create({
  category: { maxWidth: 88, flexDirection: 'row', alignItems: 'center', gap: 2 },
  bar: {
    paddingHorizontal: look.edge,
    paddingTop: 8,
    paddingBottom: 8 + device.insets.bottom,
    backgroundColor: look.card,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: look.hairline,
  },
});
