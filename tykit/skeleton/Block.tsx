import type { ReactNode } from 'react';
import { View } from 'react-native';
import { look } from '../look';

interface BlockProps {
  /** Without it, as wide as its place. */
  width?: number;
  height: number;
}

/** Stands for a text or a picture that is on its way. */
export const Block = ({ width, height }: BlockProps) => (
  <View aria-busy style={{ width, height, borderRadius: 2, backgroundColor: look.ground }} />
);

export const Line = ({ children }: { children: ReactNode }) => (
  <View style={{ flexDirection: 'row', gap: 4 }}>{children}</View>
);

/** Price on the left, button on the right. */
export const Ends = ({ children }: { children: ReactNode }) => (
  <View style={{ flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' }}>{children}</View>
);
