import type { StackNavigatorProps } from '@react-navigation/stack';
import type { ReactElement } from 'react';

/** On phones the navigator detaches the views of covered screens by itself, and they keep their scroll positions. */
export const covered: {
  screenOptions?: StackNavigatorProps['screenOptions'];
  screenLayout?: (props: { children: ReactElement }) => ReactElement;
} = {};
