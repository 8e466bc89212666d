import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { UserGiftCardInfoVO } from '~/api/records/cards';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { gradient } from '~/tykit/gradient';
import { TYImage } from '~/tykit/image/TYImage';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { CASH, expiryOf, kindOf, scopeOf, worthOf } from './giftCard';

type Card = Partial<UserGiftCardInfoVO>;

const PICTURE = 1;
const LONGEST_NAME = 18;
const short = (name: string) => (name.length > LONGEST_NAME ? `${name.slice(0, LONGEST_NAME)}...` : name);

const coloursOf = (colours: string): Parameters<typeof gradient> => {
  const [first, second = first, ...more] = colours.split(',').flatMap((colour) => colour.trim() || []);
  return first && second ? [first, second, ...more] : theme.getLinearColor();
};

interface GiftCardFaceProps {
  card: Card;
  /** The card can no longer be used. */
  isOff?: boolean;
  /** A smaller version for dialogs. */
  isSmall?: boolean;
}

/** The front of a gift card. */
export function GiftCardFace({ card, isOff, isSmall }: GiftCardFaceProps) {
  const { name = '', giftCardType = CASH, balance, giftCardNo, backgroundType, backgroundDetail = '' } = card;
  const hasMoney = giftCardType === CASH && !isSmall;
  return (
    <View style={[styles.card, isSmall && { minHeight: 120 }, isOff && { opacity: 0.5 }]}>
      {backgroundType === PICTURE ? (
        <TYImage src={backgroundDetail} style={StyleSheet.absoluteFill} />
      ) : (
        <LinearGradient {...gradient(...coloursOf(backgroundDetail))} style={StyleSheet.absoluteFill}>
          <View style={[styles.ring, { right: -36, top: -56 }]} />
          <View style={[styles.ring, { right: 40, bottom: -96 }]} />
        </LinearGradient>
      )}
      <Line>
        <Text numberOfLines={1} style={styles.name}>
          {short(name)}
        </Text>
        <Text style={styles.kind}>{kindOf(giftCardType)}</Text>
      </Line>
      <Line>
        {hasMoney && (
          <Text style={styles.note}>
            ￥<Text style={styles.balance}>{addZero(balance)}</Text> 余额
          </Text>
        )}
        <Text style={hasMoney ? styles.note : styles.worth}>{worthOf(card)}</Text>
      </Line>
      {!isSmall && <Text style={styles.note}>{scopeOf(card)}</Text>}
      <Line>
        {!isSmall && <Text style={styles.note}>{giftCardNo}</Text>}
        <Text style={styles.note}>{expiryOf(card)}</Text>
      </Line>
    </View>
  );
}

const Line = ({ children }: { children: ReactNode }) => <View style={styles.line}>{children}</View>;

const WHITE = '#FFFFFF';
const styles = StyleSheet.create({
  card: {
    minHeight: 140,
    padding: 16,
    borderRadius: look.radius,
    overflow: 'hidden',
    justifyContent: 'space-between',
    gap: 6,
  },
  ring: {
    position: 'absolute',
    width: 160,
    height: 160,
    borderRadius: 80,
    backgroundColor: 'rgba(255, 255, 255, 0.1)',
  },
  line: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: look.gap },
  name: { flexShrink: 1, fontSize: 16, fontWeight: '500', color: WHITE },
  kind: { fontSize: 12, color: WHITE },
  balance: { fontSize: 28, fontWeight: 'bold', color: WHITE },
  worth: { fontSize: 20, fontWeight: '500', color: WHITE },
  note: { fontSize: 12, color: WHITE },
});
