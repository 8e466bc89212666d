import { act, render, screen } from '@testing-library/react-native';
import { answerAlert, pass } from '~/test/world';
import { Confirm } from '~/tykit/modal/alerts';
import { Loading } from '~/tykit/page/Loading';
import { AtWork } from './AtWork';

const isTurning = () => screen.UNSAFE_queryAllByType(Loading).length > 0;

test('work started by a dialog shows a spinner until it ends, unless it ends quickly', async () => {
  render(<AtWork />);
  let end: () => void = () => undefined;
  Confirm({ text: '确定？', okText: '确定', okFn: () => new Promise<void>((done) => (end = done)) });
  await answerAlert('确定');
  await pass(100);
  expect(isTurning()).toBe(false);
  await pass(400);
  expect(isTurning()).toBe(true);
  await act(async () => end());
  expect(isTurning()).toBe(false);
});
