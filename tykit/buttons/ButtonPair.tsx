import { View } from 'react-native';
import { look } from '../look';
import { KitButton } from './KitButton';

interface Button {
  text: string;
  onPress: () => unknown;
}

/** Two buttons that share a line: what the user mostly wants stands at the right. */
export const ButtonPair = ({ other, main }: { other: Button; main: Button }) => (
  <View style={{ flexDirection: 'row', gap: look.gap }}>
    <View style={{ flex: 1 }}>
      <KitButton size="long" type="primaryLine" onPress={other.onPress}>
        {other.text}
      </KitButton>
    </View>
    <View style={{ flex: 1 }}>
      <KitButton size="long" onPress={main.onPress}>
        {main.text}
      </KitButton>
    </View>
  </View>
);
