import { Alert } from 'react-native';
import { showAlert } from './alert';

test('a dialog that Android has closed for another one is shown again, and can still be answered', () => {
  const shown = jest.spyOn(Alert, 'alert').mockImplementation(() => undefined);
  const answers: string[] = [];
  for (const title of ['first', 'second'])
    showAlert({ title, buttons: [{ text: '确定', onPress: () => answers.push(title) }] });
  const [[, , , first] = [], [, , second] = []] = shown.mock.calls;
  first?.onDismiss?.();
  second?.[0]?.onPress?.();
  expect(shown.mock.calls.map(([title]) => title)).toEqual(['first', 'second', 'first']);
  shown.mock.calls[2]?.[2]?.[0]?.onPress?.();
  expect(answers).toEqual(['second', 'first']);
  expect(shown).toHaveBeenCalledTimes(3);
});
