import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { theme } from '~/core/theme';
import { Icon } from '../Icon';
import { Image } from '../image/Image';
import type { ImageSource, ImageStyle } from '../image/imageProps';
import { Text } from '../Text';

interface HintBarProps {
  text?: string;
  iconImg?: ImageSource | number | string;
  style?: StyleProp<ViewStyle>;
  iconImgStyle?: StyleProp<ImageStyle>;
  textStyle?: StyleProp<TextStyle>;
}

const color = theme.getThemeColor();

/** One line that explains how something is done. */
export function HintBar({ text = '', iconImg, style, iconImgStyle, textStyle }: HintBarProps) {
  return (
    <View style={[styles.bar, style]}>
      {iconImg ? (
        <Image source={iconImg} style={[styles.icon, iconImgStyle]} />
      ) : (
        <View style={styles.icon}>
          <Icon name="alert" size={14} color={color} />
        </View>
      )}
      <Text style={[styles.text, textStyle]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', padding: 12, backgroundColor: theme.getCurrentBackgroundAlpha() },
  icon: { width: 16, height: 16, marginRight: 6 },
  text: { flex: 1, fontSize: 12, color },
});
