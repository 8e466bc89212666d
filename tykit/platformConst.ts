import { Dimensions, Platform } from 'react-native';
import { theme } from '../core/theme';

/**
 * Colours are fixed when the kit is first loaded, which is after the mall's have been chosen. The window's measures change
 * when a foldable phone is opened or a browser turned: what is laid out by them reads them while it is drawn.
 */
export const platformConst = {
  get screenWidth() {
    return Dimensions.get('window').width;
  },
  get screenHeight() {
    return Dimensions.get('window').height;
  },
  isAndroid: Platform.OS === 'android',
  isIOS: Platform.OS === 'ios',
  mainColor: theme.getThemeColor(),
  priceColor: theme.getThemeColor(),
};

export const { isAndroid } = platformConst;
