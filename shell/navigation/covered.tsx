import type { StackNavigatorProps } from '@react-navigation/stack';
import type { ReactElement } from 'react';

/** Phones take the views of covered screens down by themselves, and keep their places. */
export const covered: {
  screenOptions?: StackNavigatorProps['screenOptions'];
  screenLayout?: (props: { children: ReactElement }) => ReactElement;
} = {};
