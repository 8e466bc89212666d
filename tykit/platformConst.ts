import { Dimensions, Platform } from 'react-native';
import { theme } from '../core/theme';

const { width, height } = Dimensions.get('window');

/** Fixed when the kit is first loaded, which is after the mall's colours have been chosen. */
export const platformConst = {
  screenWidth: width,
  screenHeight: height,
  isAndroid: Platform.OS === 'android',
  isIOS: Platform.OS === 'ios',
  mainColor: theme.getThemeColor(),
  priceColor: theme.getThemeColor(),
};

export const { isAndroid } = platformConst;
