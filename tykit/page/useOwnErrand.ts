import { NavigationRouteContext } from '@react-navigation/native';
import { useContext } from 'react';
import type { Errand } from '~/core/errand';

/** What the screen that this stands on does by itself, also while another one covers it. */
export const useOwnErrand = (): Errand => ({ screen: useContext(NavigationRouteContext)?.key });
