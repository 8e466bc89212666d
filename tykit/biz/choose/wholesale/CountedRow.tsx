import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { handleValue } from '~/tykit/biz/cart/startSale';
import { GoodsItemMarketingLabels } from '~/tykit/biz/labels/MarketingLabel';
import { Price } from '~/tykit/biz/price/Price';
import { AccessibilityLabel } from '~/tykit/constants';
import type { StepperEvent } from '~/tykit/form/NumInput';
import { NumInput } from '~/tykit/form/NumInput';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { SkuRow } from './model';
import { StepTable } from './StepTable';

interface CountedRowProps {
  row: SkuRow;
  unit: string;
  /** The SKU has prices by count of its own, which a tap shows. */
  hasOwnSteps: boolean;
  onCount: (num: number) => void;
}

function noteOf({ sku, minCount, maxCount }: SkuRow, unit: string): string {
  if (!maxCount) return '暂时无货';
  const notes = [
    `库存${sku.stock}`,
    minCount > 1 && `${minCount}${unit}起售`,
    sku.maxCount && `限购${sku.maxCount}${unit}`,
  ];
  return notes.filter(Boolean).join(' ');
}

/** A SKU with its price and its count. */
export function CountedRow({ row, unit, hasOwnSteps, onCount }: CountedRowProps) {
  const [isOpen, setOpen] = useState(false);
  const { sku, detailName = '数量', num, price, minCount, maxCount, intervalPrices } = row;
  /** Takes over a typed number at once, before the field has corrected it. */
  const rule = (event: StepperEvent): number => {
    if (event.type !== 'input') return handleValue(event, minCount);
    const count = event.currentValue && handleValue(event, minCount);
    onCount(count);
    return count;
  };
  return (
    <View style={{ gap: 8 }}>
      <View style={styles.row}>
        <View style={styles.words}>
          <View style={styles.line}>
            <Text style={!maxCount && { color: look.soft }}>{detailName}</Text>
            <Text style={styles.note}>{noteOf(row, unit)}</Text>
          </View>
          <View style={styles.line}>
            <Price price={price} renderMarketingDesc={<Text style={styles.unit}>/{unit}</Text>} />
            {hasOwnSteps && (
              <Tap label="阶梯价" reach={12} selected={isOpen} onPress={() => setOpen(!isOpen)} style={styles.steps}>
                <Text style={styles.note}>阶梯价</Text>
                <Icon name={isOpen ? 'up' : 'down'} size={12} color={look.soft} />
              </Tap>
            )}
          </View>
          <GoodsItemMarketingLabels marketingLabels={sku.marketingPluginLabels} />
        </View>
        <NumInput
          value={num}
          max={maxCount}
          disableNumberInput={!maxCount}
          disableAdd={!maxCount}
          handleValue={rule}
          onChange={onCount}
          accessibilityLabel={`${AccessibilityLabel.RETAIL_CHOOSE.STEPPER}-${sku.goodsInfoId}`}
        />
      </View>
      {isOpen && <StepTable steps={intervalPrices} unit={unit} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1, gap: 4 },
  line: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', columnGap: 8 },
  note: { fontSize: 12, color: look.soft },
  unit: { fontSize: 10, color: look.soft },
  steps: { flexDirection: 'row', alignItems: 'center' },
});
