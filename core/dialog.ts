import { showAlert } from '~/platform/alert';
import type { AlertRequest } from '~/platform/alertTypes';
import { errand, goOn } from './errand';

/** Asks the user, above everything. A dialog belongs to the screen that has asked: its buttons move him off no other. */
export function showDialog({ buttons, ...request }: AlertRequest): void {
  const own = errand();
  showAlert({
    ...request,
    buttons: buttons.map((button) => ({ ...button, onPress: () => goOn(own, button).onPress?.() })),
  });
}
