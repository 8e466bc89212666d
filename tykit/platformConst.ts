import { Dimensions, Platform } from 'react-native';
import { theme } from '../core/theme';

/**
 * Colours are read once, when the kit is loaded, which is after the mall's colours have been set. The window's size
 * changes when a foldable phone is opened or a browser resized, so read it while rendering.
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
