import { View } from 'react-native';
import type { TradeVO } from '~/api/records/trade';
import { cards } from '~/tykit/cards';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** The pictures in the same order, but starting with the tapped one. */
export const beginningWith = (first: number, pictures: readonly string[]): string[] => [
  ...pictures.slice(first),
  ...pictures.slice(0, first),
];
/** The pictures attached to an order, starting with the one at `first`. */
export const picturesOf = (order: Pick<TradeVO, 'encloses'> | undefined, first = 0): string[] =>
  beginningWith(first, order?.encloses?.split(',').filter(Boolean) ?? []);

interface AttachedProps {
  order: Pick<TradeVO, 'encloses'>;
  /** Called with the picture's index. */
  onPress: (at: number) => void;
}

/** Small versions of the pictures attached to an order. */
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
