import type { StackNavigationOptions } from '@react-navigation/stack';

/** A browser forgets how far a hidden list was scrolled: covered screens stay drawn. */
export const covered: StackNavigationOptions = { detachPreviousScreen: false };
