import { Platform, StatusBar } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';

const insets = initialWindowMetrics?.insets ?? { top: 0, right: 0, bottom: 0, left: 0 };

/** The height of the system's status bar. */
const statusBar = StatusBar.currentHeight ?? insets.top;

/** The screen's measures when the app started. */
export const device = {
  insets,
  isAndroid: Platform.OS === 'android',
  /** An iPhone whose display has a cut-out at its top. */
  hasNotch: Platform.OS === 'ios' && insets.top > 20,
  statusBar,
  /** Where a bar at the top of a screen begins. A browser has no status bar, but needs a small margin. */
  top: statusBar || 12,
};
