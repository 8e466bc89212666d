import type { ReactNode, Ref } from 'react';
import {
  StatusBar,
  type StatusBarStyle,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { device } from '~/platform/device';
import { Icon } from '../Icon';
import { LinearGradient } from '../LinearGradient';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { useTitle } from './useTitle';

interface HeaderProps {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  /** Draws the title instead of the text. */
  renderTitle?: () => ReactNode;
  /** Draws the left side instead of the back button. */
  renderLeft?: () => ReactNode;
  renderRight?: () => ReactNode;
  /** Runs instead of going back one screen. */
  onLeftMenuPress?: () => void;
  accessibilityLabel?: string;
  /** The header has the mall's colours, with the text colour that belongs to them. */
  changeColor?: boolean;
  /** The header lies over something dark, so its texts are white. The style places the back button. */
  imgStyle?: StyleProp<ViewStyle>;
  colors?: readonly [string, string, ...string[]];
  style?: StyleProp<ViewStyle>;
  /** The colour of the status bar's texts, where the header's own colour should not decide it. */
  barColor?: StatusBarStyle;
  iosLightStatusBar?: boolean;
  getRef?: Ref<View>;
}

const WHITE = '#FFFFFF';

/** The title bar on top of a screen. */
export function Header({
  title,
  titleStyle,
  renderTitle,
  renderLeft,
  renderRight,
  onLeftMenuPress = () => msg.emit('router: back'),
  accessibilityLabel,
  changeColor,
  imgStyle,
  colors = changeColor ? theme.getLinearColor() : [WHITE, WHITE],
  style,
  barColor,
  iosLightStatusBar,
  getRef,
}: HeaderProps) {
  useTitle(title);
  const color = changeColor ? theme.getThemeTextColor() : imgStyle ? WHITE : undefined;
  return (
    <View ref={getRef} style={[styles.band, style]}>
      <LinearGradient colors={colors} start={{ x: 0, y: 0.5 }} end={{ x: 1, y: 0.5 }} style={StyleSheet.absoluteFill} />
      <StatusBar
        translucent
        backgroundColor="transparent"
        barStyle={barColor ?? (iosLightStatusBar || color === WHITE ? 'light-content' : 'dark-content')}
      />
      <View style={styles.title}>
        {renderTitle?.() ?? (
          <Text
            accessibilityRole="header"
            numberOfLines={1}
            style={[styles.titleText, color !== undefined && { color }, titleStyle]}
          >
            {title}
          </Text>
        )}
      </View>
      <View style={[styles.slot, styles.left]}>
        {renderLeft ? (
          renderLeft()
        ) : (
          <Tap
            label="返回"
            id={accessibilityLabel}
            reach={10}
            onPress={onLeftMenuPress}
            style={changeColor ? null : imgStyle}
          >
            <Icon name="back" color={color ?? '#000'} size={24} />
          </Tap>
        )}
      </View>
      {renderRight && <View style={[styles.slot, styles.right]}>{renderRight()}</View>}
    </View>
  );
}

/** The top of the header's content and its height, below the status bar. */
const top = device.isAndroid ? device.statusBar : device.hasNotch ? device.insets.top - 9 : 15;
const height = device.isAndroid ? 50 : 45;

const styles = StyleSheet.create({
  band: { height: top + height, paddingTop: top, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, alignItems: 'center' },
  titleText: { maxWidth: '70%', fontSize: 18, fontWeight: '500', color: 'rgba(0, 0, 0, 0.8)' },
  slot: { position: 'absolute', top, height, justifyContent: 'center' },
  left: { left: 0, paddingLeft: 16, paddingRight: 30 },
  right: { right: 0 },
});
