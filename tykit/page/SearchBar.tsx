import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { msg } from '~/core/msg';
import { device } from '~/platform/device';
import { Icon } from '../Icon';
import { look } from '../look';
import { Tap } from '../Tap';

interface SearchBarProps {
  hasBack?: boolean;
  backId?: string;
  style?: StyleProp<ViewStyle>;
  /** The search field and the buttons beside it. */
  children: ReactNode;
}

/** Replaces the title bar on a screen with a search. */
export const SearchBar = ({ hasBack, backId, style, children }: SearchBarProps) => (
  <View style={[styles.bar, style]}>
    {hasBack && (
      <Tap label="返回" id={backId} onPress={() => msg.emit('router: back')} style={styles.back}>
        <Icon name="back" size={24} />
      </Tap>
    )}
    {children}
  </View>
);

/** The height of the bar, including the status bar. */
export const SEARCH_BAR_HEIGHT = device.top + 42;

const styles = StyleSheet.create({
  bar: {
    height: SEARCH_BAR_HEIGHT,
    paddingTop: device.top,
    paddingHorizontal: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
  },
  back: { width: 36, height: 40, marginLeft: -8, justifyContent: 'center' },
});
