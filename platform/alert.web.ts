import type { AlertRequest } from './alertTypes';

/** A browser draws its alerts itself: the app's root puts the view that does so here. */
export const alertView: { show: (request: AlertRequest) => void } = { show: () => undefined };

/** Asks the user, above everything. */
export function showAlert(request: AlertRequest): void {
  alertView.show(request);
}
