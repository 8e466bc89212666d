import type { ReactNode, RefObject } from 'react';
import type { View } from 'react-native';

export interface PageProps {
  width: number;
  /** The page is on show. */
  isShown: boolean;
  /** Other buttons lead to the page, so it is not read out while it is hidden. */
  apart: boolean;
  /** The page is one of several that loop. */
  loops: boolean;
  /** The view that contains all pages. */
  frame: RefObject<View | null>;
  /** Called when the keyboard focus reaches the page. */
  onReach: () => void;
  onLeave: () => void;
  children: ReactNode;
}
