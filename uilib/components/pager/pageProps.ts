import type { ReactNode, RefObject } from 'react';
import type { View } from 'react-native';

export interface PageProps {
  width: number;
  /** It is the one that is shown. */
  isShown: boolean;
  /** Other keys lead to it: while it isn't shown it is not read out. */
  apart: boolean;
  /** It is one of several that go round and round. */
  loops: boolean;
  /** What all pages move in. */
  frame: RefObject<View | null>;
  /** A keyboard has come to something on it. */
  onReach: () => void;
  onLeave: () => void;
  children: ReactNode;
}
