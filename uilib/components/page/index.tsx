import type { ReactNode } from 'react';
import { View } from 'react-native';
import { uiStyleVariables as ui } from '~/uilib/variables';

/** The background of a screen's content. */
export const Page = ({ children }: { children?: ReactNode }) => (
  <View style={{ flex: 1, backgroundColor: ui.color_grey_f5 }}>{children}</View>
);
