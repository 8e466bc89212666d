import { fireEvent, screen } from '@testing-library/react-native';
import { Alert, BackHandler } from 'react-native';
import { openScreen } from '../../../test/openScreen';
import { emitted } from '../../../test/world';
import { FormHeader } from './FormHeader';

test('what is typed is lost neither by a tap on the way back nor by the back key, which belongs to the screen in front', () => {
  const alert = jest.spyOn(Alert, 'alert').mockReturnValue();
  const listen = jest.spyOn(BackHandler, 'addEventListener');
  const { leave } = openScreen(() => <FormHeader title="公司信息" isTyped />);
  const backKey = listen.mock.calls[0]?.[1] as () => boolean;
  fireEvent.press(screen.getByLabelText('返回'));
  expect(backKey()).toBe(true);
  expect(alert).toHaveBeenCalledTimes(2);
  leave();
  expect(backKey()).toBe(false);
  expect([alert.mock.calls.length, emitted('router: back')]).toEqual([2, []]);
  jest.restoreAllMocks();
});
