import { Alert } from 'react-native';
import type { AlertRequest } from './alertTypes';

/** Asks the user, above everything. */
export function showAlert({ title = '', text, buttons }: AlertRequest): void {
  Alert.alert(title, text, buttons);
}
