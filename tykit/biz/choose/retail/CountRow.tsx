import { StyleSheet, View } from 'react-native';
import type { FlashSaleGoodsVO } from '~/api/records/promotions';
import { handleValue } from '~/tykit/biz/cart/startSale';
import { AccessibilityLabel } from '~/tykit/constants';
import type { StepperEvent } from '~/tykit/form/NumInput';
import { NumInput } from '~/tykit/form/NumInput';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { numberInputMax, numberInputMin } from './count';
import type { CountedSku } from './model';
import type { ChoiceHandle } from './useChoice';

/** The limits of the count, as text. */
function limitsOf({ startSaleNum, maxCount }: CountedSku, unit = '件', sale?: FlashSaleGoodsVO): string {
  const [least, most] = sale ? [sale.minNum, sale.maxNum] : [startSaleNum, maxCount];
  return [Number(least) > 1 && `${least}${unit}起售`, most && `限购${most}${unit}`].filter(Boolean).join('，');
}

export function CountRow({ model, flashSale, typeCount, changeCount }: ChoiceHandle) {
  const sku = model.goodsInfo;
  const [min, max] = [numberInputMin(model, flashSale), numberInputMax(model, flashSale)];
  const rule = (event: StepperEvent): number => {
    const count = handleValue(event, flashSale ? undefined : sku?.startSaleNum, min);
    if (event.type === 'input') typeCount(count);
    return count;
  };
  return (
    <View style={styles.row}>
      <Text style={{ fontWeight: '500' }}>数量</Text>
      <Text style={styles.limits}>{sku && limitsOf(sku, model.goods?.goodsUnit, flashSale)}</Text>
      <NumInput
        key={sku?.goodsInfoId}
        value={Math.min(sku?.num ?? 0, max)}
        min={min}
        max={max}
        disableNumberInput={!sku}
        disableAdd={!sku}
        handleValue={rule}
        onChange={changeCount}
        accessibilityLabel={AccessibilityLabel.RETAIL_CHOOSE.STEPPER}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 40 },
  limits: { flex: 1, marginHorizontal: 8, fontSize: 12, color: look.soft },
});
