import { NavigationRouteContext } from '@react-navigation/native';
import { useContext } from 'react';
import type { Errand } from '~/core/errand';

/** The errand for work that a screen starts by itself, also while another screen covers it. */
export const useOwnErrand = (): Errand => ({ screen: useContext(NavigationRouteContext)?.key });
