import { View } from 'react-native';
import { Relax } from '../../../core/state/store';
import { theme } from '../../../core/theme';
import { Icon } from '../../../tykit/Icon';
import { LinearGradient } from '../../../tykit/LinearGradient';
import { look } from '../../../tykit/look';
import { Text } from '../../../tykit/Text';
import { textsQL } from '../state';
import type { OrderDetailStore } from '../store';
import { cards } from './styles';

/** Of a mobile number only the ends are shown. */
const masked = (phone: string) => (/^\d{11}$/.test(phone) ? `${phone.slice(0, 3)}****${phone.slice(7)}` : phone);

/** Where the order goes. */
export const ConsigneeInfo = Relax<OrderDetailStore>()({ texts: textsQL }, ({ relaxProps: { texts } }) => (
  <View style={[cards.card, cards.line, { gap: 10 }]}>
    <LinearGradient
      colors={theme.getLinearColor()}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 0 }}
      style={{ position: 'absolute', top: 0, left: 0, right: 0, height: 3 }}
    />
    <Icon name="location" size={18} color={look.soft} />
    <View style={{ flex: 1, gap: 4 }}>
      <Text style={{ lineHeight: 20 }}>{texts.buyerAddress()}</Text>
      <Text style={cards.soft}>
        {texts.buyerName()} {masked(texts.buyerPhone())}
      </Text>
    </View>
  </View>
));
