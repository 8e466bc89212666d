import { NavigationContext } from '@react-navigation/native';
import { useContext } from 'react';

/** Whether the screen is shown as a tab, and so has no back button. */
export const useIsTab = (): boolean => useContext(NavigationContext)?.getState()?.type === 'tab';
