import { View } from 'react-native';
import { tip } from '~/core/msg';
import { look } from '../look';
import { useIsUploading } from '../upload/underWay';
import { KitButton } from './KitButton';

interface Button {
  text: string;
  onPress: () => unknown;
}

/** Two buttons that share a line, with the main one at the right. */
export function ButtonPair({ other, main }: { other: Button; main: Button }) {
  const isUploading = useIsUploading();
  return (
    <View style={{ flexDirection: 'row', gap: look.gap }}>
      <View style={{ flex: 1 }}>
        <KitButton size="long" type="primaryLine" onPress={other.onPress}>
          {other.text}
        </KitButton>
      </View>
      <View style={{ flex: 1 }}>
        <KitButton
          size="long"
          disabled={isUploading}
          onPress={isUploading ? () => tip('图片正在上传，请稍候') : main.onPress}
        >
          {main.text}
        </KitButton>
      </View>
    </View>
  );
}
