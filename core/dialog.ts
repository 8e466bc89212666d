import { showAlert } from '~/platform/alert';
import type { AlertRequest } from '~/platform/alertTypes';
import { errand, goOn } from './errand';

/** Shows a dialog above everything. Its buttons navigate only while the screen that opened it is in front. */
export function showDialog({ buttons, ...request }: AlertRequest): void {
  const work = errand();
  showAlert({
    ...request,
    buttons: buttons.map((button) => ({ ...button, onPress: () => goOn(work, button).onPress?.() })),
  });
}
