import { NavigationContext } from '@react-navigation/native';
import { useContext } from 'react';

/** Whether the screen stands in the tab bar: then there is nothing to go back to. */
export const useIsTab = (): boolean => useContext(NavigationContext)?.getState()?.type === 'tab';
