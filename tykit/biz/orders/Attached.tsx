import { View } from 'react-native';
import type { TradeVO } from '~/api/records/trade';
import { cards } from '~/tykit/cards';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** The same pictures, beginning with the one that was tapped. */
export const beginningWith = (first: number, pictures: readonly string[]): string[] => [
  ...pictures.slice(first),
  ...pictures.slice(0, first),
];
/** The pictures that the buyer has attached, beginning with one of them. */
export const picturesOf = (order: Pick<TradeVO, 'encloses'> | undefined, first = 0): string[] =>
  beginningWith(first, order?.encloses?.split(',').filter(Boolean) ?? []);

interface AttachedProps {
  order: Pick<TradeVO, 'encloses'>;
  /** Told the picture's place. */
  onPress: (at: number) => void;
}

/** The pictures that belong to an order, small. */
export function Attached({ order, onPress }: AttachedProps) {
  const pictures = picturesOf(order);
  if (!pictures.length) return null;
  return (
    <View style={[cards.line, { flexWrap: 'wrap', gap: look.gap }]}>
      <Text style={cards.soft}>订单附件</Text>
      {pictures.map((picture, at) => (
        <Tap key={at} label={`附件${at + 1}`} onPress={() => onPress(at)}>
          <TYImage src={picture} style={{ width: 48, height: 48, borderRadius: 4 }} />
        </Tap>
      ))}
    </View>
  );
}
