import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Id } from '~/api/records/common';
import { Relax } from '~/core/state/store';
import { PICK_UP } from '~/tykit/biz/cards/giftCard';
import { FilterSection } from '~/tykit/biz/goods/FilterSection';
import { toggled } from '~/tykit/biz/goods/filters';
import { SidePanel } from '~/tykit/biz/goods/SidePanel';
import { PromotionBar } from '~/tykit/biz/listing/promotion/PromotionBar';
import { promotionRow } from '~/tykit/biz/listing/promotion/PromotionGoodsItem';
import { GoodsListItem, type ItemProps } from '~/tykit/biz/listing/rows';
import { Price } from '~/tykit/biz/price/Price';
import { LabelCheckbox } from '~/tykit/check/LabelCheckbox';
import { FormScroll } from '~/tykit/form/FormScroll';
import { HintBar } from '~/tykit/page/HintBar';
import { Text } from '~/tykit/Text';
import { isOnSale, scopeText, worthOf } from './choice';
import type { GiftCardPromotionStore } from './store';

/** Tells how many goods the pick-up card can be exchanged for. */
export const GiftCardScopeLine = Relax<GiftCardPromotionStore>()({ card: 'giftCardVO' }, ({ relaxProps: { card } }) => {
  const text = card?.giftCardType === PICK_UP && scopeText(card.scopeGoodsNum);
  return text ? <HintBar text={text} /> : null;
});

type Row = Parameters<typeof promotionRow>[0];

/** One of the card's goods: with a cart counter for a cash card, with a tick for a pick-up card. */
const GiftCardGoodsItem = Relax<GiftCardPromotionStore, { row: Row; item: ItemProps }>()(
  ['giftCardType', 'isUsable', 'ticked', 'tick'],
  ({ row, item, relaxProps: { giftCardType, isUsable, ticked, tick } }) => {
    if (giftCardType !== PICK_UP) return promotionRow(row, item);
    const goods = row.goodsInfo ?? row;
    const { goodsInfoId, goodsInfoName = '' } = goods;
    return (
      <GoodsListItem
        {...item}
        goodsItem={row}
        inTenths
        tellsMembership
        control={
          <View style={styles.tick}>
            <LabelCheckbox
              name={`选择${goodsInfoName}`}
              checked={ticked.includes(goodsInfoId)}
              disabled={!isUsable || !isOnSale(goods)}
              isCancelSelfChecked
              onClick={() => tick(goodsInfoId)}
            />
          </View>
        }
      />
    );
  },
);

/** The `renderRow` of the list. */
export const giftCardRow = (row: Row, item: ItemProps) => <GiftCardGoodsItem row={row} item={item} />;

/** Leads to the cart, or with a pick-up card directly to the checkout. */
export const GiftCardSettleBar = Relax<GiftCardPromotionStore>()(
  ['goodsById', 'ticked', 'isUsable', 'settle', { card: 'giftCardVO' }],
  ({ relaxProps: { card, goodsById, ticked, isUsable, settle } }) => {
    if (!card) return null;
    if (card.giftCardType !== PICK_UP) return <PromotionBar />;
    const { price, points } = worthOf(ticked.flatMap((id) => goodsById[id] ?? []));
    const rest = (card.scopeGoodsNum ?? 0) - ticked.length;
    return (
      <PromotionBar text="去结算" disabled={!isUsable} onPress={settle}>
        <View style={styles.sum}>
          <Text style={styles.text}>已选{ticked.length}件 商品总价</Text>
          <Price price={price} buyPoint={points} />
        </View>
        {rest > 0 && <Text style={styles.text}>还差{rest}件</Text>}
      </PromotionBar>
    );
  },
);

/** Filters the card's goods by brand and category. */
export const GiftCardFilter = Relax<GiftCardPromotionStore>()(
  ['filters', 'brandList', 'cateList', 'narrow', 'closeShade'],
  ({ relaxProps: { filters, brandList, cateList, narrow, closeShade } }) => {
    const [brandIds, setBrands] = useState<readonly Id[]>(filters.selectedBrandIds);
    const [cateIds, setCates] = useState<readonly Id[]>(filters.selectedCateIds);
    const reset = () => {
      setBrands([]);
      setCates([]);
    };
    return (
      <SidePanel onClose={closeShade} quiet="重置" onQuiet={reset} onConfirm={() => narrow(brandIds, cateIds)}>
        <FormScroll contentContainerStyle={styles.filter}>
          <FilterSection
            title="分类"
            options={cateList.map(({ cateId, cateName = '' }) => ({ id: cateId, name: cateName }))}
            chosen={cateIds}
            onPress={(id) => setCates(toggled(cateIds, id))}
          />
          <FilterSection
            title="品牌"
            options={brandList.map(({ brandId, brandName = '', nickName }) => ({
              id: brandId,
              name: nickName ? `${brandName}(${nickName})` : brandName,
            }))}
            chosen={brandIds}
            onPress={(id) => setBrands(toggled(brandIds, id))}
          />
        </FormScroll>
      </SidePanel>
    );
  },
);

const styles = StyleSheet.create({
  /** Puts the visible tick level with the price: its touch area is larger. */
  tick: { marginRight: -10, marginBottom: -12 },
  sum: { flexDirection: 'row', alignItems: 'baseline', gap: 4 },
  text: { fontSize: 12 },
  filter: { padding: 12, gap: 16 },
});
