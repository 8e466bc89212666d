import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Id } from '~/api/records/common';
import { noop } from '~/core/noop';
import { isSameId } from '~/core/util/sameId';
import { getMarketingMulit, type Labels, MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { Tick } from '~/tykit/check/Tick';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface Entry {
  id?: Id;
  name?: string | null;
  marketingType?: number | string | null;
}

interface MarketingRadioListProps {
  data?: readonly Entry[];
  /** The id that is shown as chosen. */
  checked?: Id | null;
  onCheck?: (id: Id | undefined) => void;
  /** False: the chosen promotion has no tick. */
  isBadge?: boolean;
  /** Prefix of the ids by which interface tests find the rows. */
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

/** A list of promotions, of which the buyer can choose one. */
export function MarketingRadioList({
  data = [],
  checked = 0,
  onCheck = noop,
  isBadge = true,
  accessibilityLabel,
  style,
}: MarketingRadioListProps) {
  return (
    <View style={style}>
      {data.map(({ id, name, marketingType }) => {
        const isChosen = isSameId(checked, id);
        const text = (name ?? '').replace(/\s/g, '');
        return (
          <Tap
            key={id}
            label={text}
            id={accessibilityLabel && `${accessibilityLabel}-${name}`}
            role="radio"
            checked={isChosen}
            onPress={() => onCheck(id)}
            style={styles.row}
          >
            {marketingType != null && marketingType !== '' && (
              <KitLabel name={marketingType === MarketingTypeEnum.FullFold ? '满折' : '满减'} />
            )}
            <Text numberOfLines={1} style={styles.name}>
              {text}
            </Text>
            <Tick checked={isChosen && isBadge} />
          </Tap>
        );
      })}
    </View>
  );
}

/** Promotions that depend on the whole order. The order uses only one of those that a SKU has. */
export const CHOSEN_PROMOTIONS = [MarketingTypeEnum.FullReduction, MarketingTypeEnum.FullFold] as const;

interface RetailChoose2MarketingProps {
  marketingLabels?: Labels;
  marketingId?: Id | null;
  onCheck: (id: Id | undefined) => void;
}

export function RetailChoose2Marketing({ marketingLabels, marketingId, onCheck }: RetailChoose2MarketingProps) {
  const promotions = getMarketingMulit(marketingLabels, CHOSEN_PROMOTIONS);
  if (!promotions.length) return null;
  return (
    <View>
      <Text style={styles.title}>促销活动仅可任选其一</Text>
      <MarketingRadioList
        data={promotions.map((label) => ({ ...label, id: label.marketingId, name: label.marketingDesc }))}
        checked={marketingId}
        onCheck={onCheck}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  title: { fontWeight: '500' },
  row: { minHeight: 40, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1, marginRight: 8, fontSize: 12 },
});
