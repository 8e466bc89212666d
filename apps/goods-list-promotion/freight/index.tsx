import { StyleSheet, View } from 'react-native';
import type { ListedSku, ListedSpu } from '~/api/records/discovery';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { handleValue } from '~/tykit/biz/cart/startSale';
import { FilteredListing } from '~/tykit/biz/listing/filtered/FilteredListing';
import { PromotionBar } from '~/tykit/biz/listing/promotion/PromotionBar';
import { CountedRow, promotionRow } from '~/tykit/biz/listing/promotion/PromotionGoodsItem';
import { PromotionSearchBar } from '~/tykit/biz/listing/promotion/PromotionSearchBar';
import type { ItemProps } from '~/tykit/biz/listing/rows';
import { NumInput } from '~/tykit/form/NumInput';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Text } from '~/tykit/Text';
import { Progress } from '../Progress';
import { type FreightStore, freightGoodsQL } from './store';
import { conditionTexts, ruleOf } from './words';

const FreightHeader = Relax<FreightStore>()(['freightPrograms'], ({ relaxProps: { freightPrograms } }) => (
  <View style={[styles.band, { backgroundColor: theme.getCurrentBackgroundAlpha() }]}>
    <Icon name="truck" size={18} color={theme.getThemeColor()} />
    <Text style={{ flex: 1, fontSize: 12 }}>{ruleOf(freightPrograms?.freightDescribe)}</Text>
  </View>
));

const FreightBar = Relax<FreightStore>()(
  ['collected', 'tradeConfirmProgram', 'orderConfirm'],
  ({ relaxProps: { collected, tradeConfirmProgram, orderConfirm } }) => (
    <PromotionBar {...(tradeConfirmProgram && { text: '去结算', onPress: orderConfirm })}>
      {collected && (
        <Progress
          chosen={`已选${collected.totalNum ?? 0}件`}
          amount={collected.totalAmount}
          isMet={collected.freightFlag === 0}
          notes={conditionTexts(collected)}
        />
      )}
    </PromotionBar>
  ),
);

/** Goods with a counter that changes the purchase, not the cart. */
const PurchaseItem = Relax<FreightStore, { row: ListedSku & ListedSpu; item: ItemProps }>()(
  ['counts', 'onChangeTradeConfirmProgram'],
  ({ row, item, relaxProps: { counts, onChangeTradeConfirmProgram } }) => (
    <CountedRow
      row={row}
      item={item}
      counter={
        <NumInput
          value={counts?.[row.goodsInfoId] ?? 0}
          handleValue={(event) => handleValue(event, row.startSaleNum)}
          onDelayChange={(count) => void onChangeTradeConfirmProgram(row, count)}
        />
      }
    />
  ),
);
const purchaseRow = (row: ListedSku & ListedSpu, item: ItemProps) => <PurchaseItem row={row} item={item} />;

/** Goods that count towards free delivery. */
export const FreightGoods = Relax<FreightStore>()(
  ['tradeConfirmProgram', { question: freightGoodsQL }],
  ({ relaxProps: { question, tradeConfirmProgram } }) => (
    <FilteredListing
      question={question}
      renderRow={tradeConfirmProgram ? purchaseRow : promotionRow}
      header={
        <>
          <Header title="免运费凑单" />
          <PromotionSearchBar />
          <FreightHeader />
        </>
      }
    >
      <FreightBar />
    </FilteredListing>
  ),
);

const styles = StyleSheet.create({
  band: { minHeight: 40, paddingHorizontal: look.edge, flexDirection: 'row', alignItems: 'center', gap: look.gap },
});
