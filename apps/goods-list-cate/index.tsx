import { useState } from 'react';
import { DeviceEventEmitter, ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import { msg } from '~/core/msg';
import { type ApiResponse, isDecided, succeeded, tipFailure } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { type CardCategory, type CardGoods, loadCategories } from '~/tykit/biz/cards/cardCategories';
import { celebrate } from '~/tykit/biz/cart/added';
import { added } from '~/tykit/biz/cart/customerCart';
import type { CountedSku } from '~/tykit/biz/choose/retail/model';
import { useChooser } from '~/tykit/biz/choose/useChooser';
import { PromotionBar } from '~/tykit/biz/listing/promotion/PromotionBar';
import { AccessibilityLabel } from '~/tykit/constants';
import { SearchEntry } from '~/tykit/form/SearchField';
import { look } from '~/tykit/look';
import { Loading } from '~/tykit/page/Loading';
import { SearchBar } from '~/tykit/page/SearchBar';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { useLoaded } from '~/tykit/page/useLoaded';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { CateGoodsList } from './components/CateGoodsList';
import { FirstLevel } from './components/FirstLevel';

const tellNoGoods = (answer: ApiResponse) =>
  tipFailure(isDecided(answer) ? answer : { ...answer, message: '获取商品详情失败，请稍后重试' }, '获取商品详情失败');

/** Puts the chosen SKU into the cart. */
async function add({ goodsInfoId, num, goodsInfoImg }: CountedSku): Promise<boolean> {
  const count = num || 1;
  const answer = await added(ask('POST /cart/addToCart', { body: { goodsInfoId, goodsNum: count } }));
  if (succeeded(answer)) celebrate([goodsInfoId], { picture: goodsInfoImg, count });
  else tipFailure(answer, '加入购物车失败');
  return succeeded(answer);
}

/** The goods that a welfare-point card can buy, by category. */
export default function GoodsListCate({ route }: ScreenProps<'GoodsListCate'>) {
  const card: CardGoods = route.params;
  const { standIn, context: categories } = useLoaded(() => loadCategories(card));
  const { choose, chooser, isOpening } = useChooser({
    isGoodsList: true,
    onConfirm: add,
    onFailure: tellNoGoods,
  });

  const search = () => {
    const { activityId = '', activityCustomerId, ruleId } = card;
    msg.emit('router: goToNext', {
      routeName: 'CashCardListPromotion',
      activityCustomerId: activityCustomerId ?? '',
      activityId,
      ruleId: ruleId ?? '',
    });
    // An open search screen then takes over the words of the new search.
    DeviceEventEmitter.emit('EventType', {});
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.card }}>
      <SearchBar hasBack>
        <SearchEntry placeholder="搜索商品" id={AccessibilityLabel.GOODS_LIST.SEARCH} onPress={search} />
      </SearchBar>
      <View style={{ flex: 1 }}>
        {standIn}
        {categories?.length === 0 && <TYEmpty desc="暂无分类" />}
        {categories && categories.length > 0 && <CateNavPanel card={card} categories={categories} onAdd={choose} />}
      </View>
      <PromotionBar onPress={() => msg.emit('router: goToNext', { routeName: 'PurchaseOrderWithoutBottom' })} />
      {chooser}
      {isOpening && <Loading />}
    </View>
  );
}

interface CateNavPanelProps {
  card: CardGoods;
  categories: readonly CardCategory[];
  onAdd: (skuId: string) => void;
}

function CateNavPanel({ card, categories, onAdd }: CateNavPanelProps) {
  const [firstId, setFirst] = useState(categories[0]?.cateId);
  const { goodsCateList: second = [] } = categories.find(({ cateId }) => cateId === firstId) ?? {};
  const [secondId, setSecond] = useState(second[0]?.cateId);
  const chosen = second.find(({ cateId }) => cateId === secondId);
  const chooseFirst = (id: Id) => {
    setFirst(id);
    setSecond(categories.find(({ cateId }) => cateId === id)?.goodsCateList?.[0]?.cateId);
  };
  const color = theme.getThemeColor();
  return (
    <>
      <FirstLevel categories={categories} chosen={firstId ?? ''} onChoose={chooseFirst} />
      <View style={{ flex: 1, flexDirection: 'row' }}>
        <ScrollView role="tablist" style={styles.column} showsVerticalScrollIndicator={false}>
          {second.map(({ cateId, cateName = '' }) => (
            <Tap
              key={cateId}
              label={cateName}
              role="tab"
              selected={cateId === secondId}
              onPress={() => setSecond(cateId)}
              style={[styles.item, cateId === secondId && { backgroundColor: look.card }]}
            >
              <Text numberOfLines={1} style={[{ fontSize: 12 }, cateId === secondId && { color, fontWeight: '600' }]}>
                {cateName}
              </Text>
              {cateId === secondId && <View style={[styles.mark, { backgroundColor: color }]} />}
            </Tap>
          ))}
          {!second.length && <Text style={styles.none}>暂无分类</Text>}
        </ScrollView>
        {chosen?.goodsCateList?.length ? (
          <CateGoodsList key={chosen.cateId} card={card} categories={chosen.goodsCateList} onAdd={onAdd} />
        ) : (
          <View style={{ flex: 1 }}>{chosen && <TYEmpty desc="暂无分类" marginTop={400} />}</View>
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  column: { flexGrow: 0, flexShrink: 0, width: 88, backgroundColor: look.ground },
  item: { height: 48, paddingHorizontal: 8, alignItems: 'center', justifyContent: 'center' },
  mark: { position: 'absolute', right: 0, top: 16, width: 3, height: 16, borderRadius: 1.5 },
  none: { padding: look.edge, fontSize: 12, color: look.soft },
});
