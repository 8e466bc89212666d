import { Platform, StatusBar } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';

const insets = initialWindowMetrics?.insets ?? { top: 0, right: 0, bottom: 0, left: 0 };

/** Height of the band that the system writes the time in. */
const statusBar = StatusBar.currentHeight ?? insets.top;

/** The screen as it was when the app started. */
export const device = {
  insets,
  isAndroid: Platform.OS === 'android',
  /** An iPhone whose display has a cut-out at its top. */
  hasNotch: Platform.OS === 'ios' && insets.top > 20,
  statusBar,
  /** Where a bar on top of a screen begins. A browser has no band, and needs some air. */
  top: statusBar || 12,
};
