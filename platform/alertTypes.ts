import type { AlertButton } from 'react-native';

export interface AlertRequest {
  title?: string;
  text?: string;
  buttons: AlertButton[];
}
