import { View } from 'react-native';
import type { TradeVO } from '~/api/records/trade';
import { KitButton } from '~/tykit/buttons/KitButton';
import { cards as styles } from '~/tykit/cards';
import { copyText } from '~/tykit/device/copyText';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

type Card = NonNullable<TradeVO['electronicCards']>[number];

/** The values of a card: name, text for copying, and value. Missing values are left out. */
export const valuesOf = ({ cardNumber, cardPassword, cardPromoCode }: Card) =>
  (
    [
      ['卡号', '卡号： ', cardNumber],
      ['卡密', '卡密： ', cardPassword],
      ['优惠码', '优惠码：', cardPromoCode],
    ] as const
  ).filter(([, , value]) => value);

/** The codes of the card coupons that the buyer has bought. */
export const ElectronicCards = ({ name, cards = [] }: { name: string; cards?: readonly Card[] }) =>
  cards.map((card, at) => (
    <View key={at} style={{ padding: look.gap, gap: 6, borderRadius: 4, backgroundColor: look.ground }}>
      <View style={styles.line}>
        <Text numberOfLines={1} style={{ flex: 1, fontWeight: '500' }}>
          {name}
        </Text>
        <KitButton
          type="primaryLine"
          size="small"
          onPress={() =>
            void copyText(
              valuesOf(card)
                .map(([, start, value]) => `${start}${value}；`)
                .join(''),
            )
          }
        >
          一键复制
        </KitButton>
      </View>
      {valuesOf(card).map(([label, , value]) => (
        <View key={label} style={styles.line}>
          <Text style={styles.soft}>{label}</Text>
          <Text numberOfLines={1} selectable style={{ flex: 1 }}>
            {value}
          </Text>
        </View>
      ))}
    </View>
  ));
