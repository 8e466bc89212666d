import { View } from 'react-native';
import { theme } from '~/core/theme';
import { cards } from '~/tykit/cards';
import { Icon } from '~/tykit/Icon';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** Shows only the first three and last four digits of a mobile number. */
const masked = (phone: string) => (/^\d{11}$/.test(phone) ? `${phone.slice(0, 3)}****${phone.slice(7)}` : phone);

interface ConsigneeCardProps {
  address: string;
  name?: string;
  phone?: string;
  /** A warning about the address. */
  note?: string;
  /** Opens the choice of another address. */
  onPress?: () => void;
}

/** The delivery address of an order. */
export function ConsigneeCard({ address, name = '', phone = '', note, onPress }: ConsigneeCardProps) {
  const words = (
    <>
      <LinearGradient
        colors={theme.getLinearColor()}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 0 }}
        style={{ position: 'absolute', top: 0, left: 0, right: 0, height: 3 }}
      />
      <Icon name="location" size={18} color={look.soft} />
      <View style={{ flex: 1, gap: 4 }}>
        <Text style={{ lineHeight: 20 }}>{address}</Text>
        <Text numberOfLines={1} style={cards.soft}>
          {name} {masked(phone)}
        </Text>
        {note && <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>{note}</Text>}
      </View>
      {onPress && <Icon name="next" size={14} color={look.soft} />}
    </>
  );
  const style = [cards.card, cards.line, { gap: 10 }];
  if (!onPress) return <View style={style}>{words}</View>;
  return (
    <Tap label="收货地址" onPress={onPress} style={style}>
      {words}
    </Tap>
  );
}
