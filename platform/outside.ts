import { showAlert } from './alert';

/**
 * Stands for an outside app that is not there, as in a browser: the user says what it would have answered.
 * The answers go by the texts of their buttons.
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
