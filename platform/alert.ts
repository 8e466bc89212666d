import { Alert } from 'react-native';
import type { AlertRequest } from './alertTypes';

/** Unanswered dialogs that Android has closed, because another one was opened over them. */
const closed: AlertRequest[] = [];

/** Asks the user, above everything. A dialog that Android closes for another one is shown again after that. */
export function showAlert(request: AlertRequest): void {
  const { title = '', text, buttons } = request;
  const answer = (onPress?: () => void) => () => {
    const last = closed.pop();
    if (last) showAlert(last);
    onPress?.();
  };
  Alert.alert(
    title,
    text,
    buttons.map((button) => ({ ...button, onPress: answer(button.onPress) })),
    { onDismiss: () => closed.push(request) },
  );
}
