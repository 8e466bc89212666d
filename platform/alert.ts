import { Alert, type AlertButton } from 'react-native';

export interface AlertRequest {
  title?: string;
  text?: string;
  buttons: AlertButton[];
}

/** Asks the user, above everything. */
export function showAlert({ title = '', text, buttons }: AlertRequest): void {
  Alert.alert(title, text, buttons);
}
