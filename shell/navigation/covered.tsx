import type { StackNavigatorProps } from '@react-navigation/stack';

/** Phones take the views of covered screens down by themselves, and keep their places. */
export const covered: Pick<StackNavigatorProps, 'screenLayout' | 'screenOptions'> = {};
