import type { ReactNode } from 'react';
import { View } from 'react-native';
import { uiStyleVariables as ui } from '~/uilib/variables';

/** The ground that a screen's content stands on. */
export const Page = ({ children }: { children?: ReactNode }) => (
  <View style={{ flex: 1, backgroundColor: ui.color_grey_f5 }}>{children}</View>
);
