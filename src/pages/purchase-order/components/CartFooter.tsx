import { StyleSheet, View } from 'react-native';
import { hooks } from '~/core/hooks';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { device } from '~/platform/device';
import { Submit } from '~/tykit/buttons/Submit';
import { LabelCheckbox } from '~/tykit/check/LabelCheckbox';
import { AccessibilityLabel } from '~/tykit/constants';
import { FitText } from '~/tykit/FitText';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { SelectionButton } from '~/tykit/page/SelectionBar';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { onBatchCollectionGoodsClick, onBatchDeleteGoodsClick } from '../actions/lines';
import { onCheckAllClick } from '../actions/selection';
import { onSettlementClick } from '../actions/settle';
import { cartMain } from '../constant';
import { amountsOf } from '../rules/amounts';
import { OrderBlockTips } from './OrderBlockTips';

interface CartFooterProps {
  /** There is no tab bar below the footer. */
  isLowest: boolean;
  isDetailOpen: boolean;
  onDetail: () => void;
}

export function CartFooter({ isLowest, ...detail }: CartFooterProps) {
  const isEmpty = cartMain.use((state) => !state.goodsInfoList.length);
  const isEdit = cartMain.use((state) => state.isEdit);
  if (isEmpty) return null;
  return (
    <View>
      {!isEdit && <OrderBlockTips />}
      <View style={[styles.bar, isLowest && { paddingBottom: 8 + device.insets.bottom }]}>
        <All />
        {isEdit ? <EditKeys /> : <Settlement {...detail} />}
      </View>
    </View>
  );
}

function All() {
  const isAllCheck = cartMain.use((state) => state.isAllCheck);
  const canTick = cartMain.use((state) => state.canTick);
  return (
    <View testID={AccessibilityLabel.SHOP_CART.ALL_CHECKBOX} style={styles.all}>
      <LabelCheckbox
        label="全选"
        checked={isAllCheck}
        disabled={!canTick}
        isCancelSelfChecked
        onClick={onCheckAllClick}
      />
    </View>
  );
}

function EditKeys() {
  const count = cartMain.use((state) => state.tickedIds.length);
  return (
    <View style={styles.keys}>
      {hooks.o2oEditOperation() && (
        <SelectionButton text={`移入收藏夹(${count})`} isOn={count > 0} onPress={onBatchCollectionGoodsClick} />
      )}
      <SelectionButton text={`删除(${count})`} isOn={count > 0} onPress={onBatchDeleteGoodsClick} />
    </View>
  );
}

function Settlement(detail: Omit<CartFooterProps, 'isLowest'>) {
  const count = cartMain.use((state) => state.tickedIds.length);
  const isWrong = cartMain.use((state) => Object.keys(state.validateGoodsTipObj).length > 0);
  const hasCoupons = cartMain.use((state) => state.discountInfo?.hasWaitFetchedFlag || state.waitGetLength > 0);
  const isDisabled = !count || isWrong;
  return (
    <>
      <Amounts {...detail} />
      <Submit
        isLinear
        text={hasCoupons ? '领券结算' : `结算(${count > 99 ? '99+' : count})`}
        disabled={isDisabled}
        colors={isDisabled ? ['#CCCCCC', '#BBBBBB'] : undefined}
        accessibilityLabel={AccessibilityLabel.SHOP_CART.CONFIRM}
        onClick={onSettlementClick}
        boxStyle={styles.settle}
      />
    </>
  );
}

function Amounts({ isDetailOpen, onDetail }: Omit<CartFooterProps, 'isLowest'>) {
  const settlementPriceInfos = cartMain.use((state) => state.settlementPriceInfos);
  const preferentialAmount = cartMain.use((state) => state.preferentialAmount);
  const discountInfo = cartMain.use((state) => state.discountInfo);
  const pointsAvailable = cartMain.use((state) => state.pointsAvailable);
  const { points, due, total, discount, isCrowded } = amountsOf({
    settlementPriceInfos,
    preferentialAmount,
    discountInfo,
  });
  const { totalRebateValue } = settlementPriceInfos;
  const color = theme.getThemeColor();
  return (
    <View style={styles.amounts}>
      <FitText style={{ fontSize: 12 }}>
        合计: {points}
        <Text style={[styles.due, { color }]}>¥{addZero(due)}</Text>
      </FitText>
      <FitText style={styles.small}>
        总额: {points}¥{addZero(total)}
      </FitText>
      {!isCrowded && (
        <Tap label="优惠明细" disabled={!discount} reach={10} onPress={onDetail} style={styles.discount}>
          <Text style={styles.small}>优惠: -¥{addZero(discount)}</Text>
          {discount > 0 && (
            <>
              <Text style={[styles.small, { color }]}> 优惠明细</Text>
              <Icon name={isDetailOpen ? 'down' : 'up'} size={10} color={color} />
            </>
          )}
        </Tap>
      )}
      {points && pointsAvailable ? <Text style={styles.small}>可用积分: {pointsAvailable}</Text> : null}
      {totalRebateValue !== undefined && <Text style={styles.small}>可返利: ￥{addZero(totalRebateValue)}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    minHeight: 56,
    paddingVertical: 8,
    paddingRight: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    backgroundColor: look.card,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: look.hairline,
  },
  /** Aligns the box with those of the lines. */
  all: { marginLeft: 14 },
  keys: { flex: 1, flexDirection: 'row', justifyContent: 'flex-end', gap: 8 },
  amounts: { flex: 1, alignItems: 'flex-end' },
  due: { fontSize: 18, fontWeight: 'bold' },
  small: { fontSize: 10, lineHeight: 14, color: look.soft },
  discount: { flexDirection: 'row', alignItems: 'center' },
  settle: { width: 'auto', minWidth: 96, height: 40, borderRadius: 20 },
});
