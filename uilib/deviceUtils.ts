import { Dimensions, Platform } from 'react-native';
import { device } from '../platform/device';

const screen = () => Dimensions.get('window');

const isIphoneX = (): boolean => {
  const { width, height } = screen();
  const isPhone = Platform.OS === 'ios' && !Platform.isPad && !Platform.isTV;
  return isPhone && ([812, 896, 844].includes(height) || width === 812);
};

const ifIphoneX = <T>(yes: T, no: T): T => (isIphoneX() ? yes : no);

const isAndroid = (): boolean => Platform.OS === 'android';

export const deviceUtils = {
  safeTop: (distance: number): number => distance + device.insets.top,
  safeBottom: (distance: number): number => distance + device.insets.bottom,
  isIphoneX,
  ifIphoneX,
  isAndroid,
  screenHeight: (): number => screen().height,
  screenWidth: (): number => screen().width,
  statusBarHeight: (): number => ifIphoneX(47, 20),
  bottomSafetyHeight: (): number => ifIphoneX(35, 0),
  /** "primary-line" reads "primaryLine". */
  camelCase: (name: string): string =>
    name.replace(/^-/, '').replace(/-([a-z\d])/gi, (_match, letter: string) => letter.toUpperCase()),
};
