import type { ViewStyle } from 'react-native';
import { pageCard } from '~/tykit/cards';

export const card: ViewStyle = { ...pageCard, overflow: 'hidden' };
