import { showAlert } from './alert';

/**
 * Stands in for an outside app that is missing, as in a browser: the user chooses what that app would have answered.
 * The keys of `answers` are the texts of the buttons.
 */
export function askOutside<Answer>(app: string, text: string, answers: Record<string, Answer>): Promise<Answer> {
  return new Promise((resolve) =>
    showAlert({
      title: app,
      text,
      buttons: Object.entries(answers).map(([button, answer]) => ({ text: button, onPress: () => resolve(answer) })),
    }),
  );
}
