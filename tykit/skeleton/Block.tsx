import type { ReactNode } from 'react';
import { View } from 'react-native';
import { look } from '../look';

interface BlockProps {
  /** Default: the width of the parent. */
  width?: number;
  height: number;
}

/** A grey placeholder for a text or picture that is loading. */
export const Block = ({ width, height }: BlockProps) => (
  <View aria-busy style={{ width, height, borderRadius: 2, backgroundColor: look.ground }} />
);

export const Line = ({ children }: { children: ReactNode }) => (
  <View style={{ flexDirection: 'row', gap: 4 }}>{children}</View>
);

/** A row with its children at both ends, as a price and a button. */
export const Ends = ({ children }: { children: ReactNode }) => (
  <View style={{ flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' }}>{children}</View>
);
