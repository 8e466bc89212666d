import DateTimePicker from '@react-native-community/datetimepicker';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Modal, StatusBar, Alert as SystemAlert, Text } from 'react-native';
import { Provider } from 'react-redux';
import { toDate } from '~/core/util/date';
import { msg } from '../core/msg';
import { pageSlice, store } from '../core/state/slice';
import { emitted, holdClock, pass } from '../test/world';
import { CountDownText } from './countdown/CountDownText';
import { DatePicker } from './datePicker/DatePicker';
import { Confirm } from './modal/alerts';
import { PromptModal } from './modal/PromptModal';
import { TipModal } from './modal/TipModal';
import { ErrorBoundary } from './page/ErrorBoundary';
import { Header } from './page/Header';

afterEach(() => void jest.restoreAllMocks());

test.each([
  ['white', {}, 'dark-content'],
  ["the mall's colours", { changeColor: true }, 'light-content'],
  ['a camera', { imgStyle: {} }, 'light-content'],
])('over %s the status bar’s texts are readable', (_, ground, barStyle) => {
  render(<Header title="余额" {...ground} />);
  expect(screen.UNSAFE_getByType(StatusBar).props.barStyle).toBe(barStyle);
});

test('a screen that fails to render offers a restart', () => {
  jest.spyOn(console, 'error').mockImplementation();
  const Broken = () => {
    throw new Error('broken');
  };
  render(
    <ErrorBoundary operateBtnName="刷新页面">
      <Broken />
    </ErrorBoundary>,
  );
  screen.getByText('抱歉，当前页面崩溃了');
  fireEvent.press(screen.getByText('刷新页面'));
  expect(emitted('router: refresh')).toHaveLength(1);
});

test('a screen that failed to render opens with fresh data again, also data in the app-wide store', () => {
  jest.spyOn(console, 'error').mockImplementation();
  const page = pageSlice<{ name: unknown }>('brokenMain', 'BrokenMain', { name: '云栖' });
  const Page = () => <Text>{page.use(({ name }) => name) as string}</Text>;
  const open = () =>
    render(
      <Provider store={store}>
        <ErrorBoundary>
          <Page />
        </ErrorBoundary>
      </Provider>,
    );
  page.set({ name: {} });
  open();
  screen.getByText('抱歉，当前页面崩溃了');
  screen.unmount();
  open();
  screen.getByText('云栖');
});

test('a new tip replaces the one on show, for the rest of its time', async () => {
  holdClock();
  const gone = jest.fn();
  const tip = (text: string) => <TipModal visible text={text} onTipDisappear={gone} />;
  render(tip('一'));
  await pass(1_500);
  screen.rerender(tip('二'));
  screen.getByText('二');
  await pass(499);
  expect(gone).not.toHaveBeenCalled();
  await pass(1);
  expect([screen.queryByText('二'), gone.mock.calls.length]).toEqual([null, 1]);
});

test('a question without a cancel text has one button', () => {
  const shown = jest.spyOn(SystemAlert, 'alert').mockImplementation();
  const okFn = jest.fn();
  Confirm({ title: '退出', okText: '好', okFn, cancelText: '' });
  Confirm({ title: '退出', okText: '好', okFn, cancelText: '取消' });
  expect(shown.mock.calls.map(([, , buttons]) => buttons?.map(({ text }) => text))).toEqual([['好'], ['取消', '好']]);
});

test.each([
  [true, 1],
  [false, 0],
])('the back key closes a prompt that can be closed (%s)', (closable, times) => {
  const onClose = jest.fn();
  render(<PromptModal visible closable={closable} onClose={onClose} />);
  screen.UNSAFE_getByType(Modal).props.onRequestClose?.();
  expect(onClose).toHaveBeenCalledTimes(times);
});

test('a day can be chosen or cancelled, and limits stay until new ones are given', () => {
  const [minDate, date, chosen] = [1, 5, 9].map((day) => toDate(`2026-01-0${day}`));
  // biome-ignore lint/plugin: The system's wheel has the phone's own days.
  const onPhone = (day: number, hours = 0) => new Date(2026, 0, day, hours);
  const confirm = jest.fn();
  render(<DatePicker />);
  act(() => msg.emit('datePicker:show', { date, minDate, confirm }));
  fireEvent.press(screen.getByText('取消'));
  expect([screen.queryByText('确定'), confirm.mock.calls]).toEqual([null, []]);
  act(() => msg.emit('datePicker:show', {}));
  const { props: wheel } = screen.UNSAFE_getByType(DateTimePicker);
  expect(wheel).toMatchObject({ value: onPhone(5), minimumDate: onPhone(1) });
  act(() => wheel.onValueChange({}, onPhone(9, 13)));
  fireEvent.press(screen.getByText('确定'));
  act(() => msg.emit('datePicker:show', { date: toDate('2025-01-01') }));
  fireEvent.press(screen.getByText('确定'));
  expect(confirm.mock.calls).toEqual([[chosen], [minDate]]);
});

test.each([
  [90, true, '00:01:30'],
  [176_400, true, '02天 01:00:00'],
  [90_000, false, '01:00:00'],
])('%i seconds, days %s: %s', (seconds, showTimeDays, text) => {
  render(<CountDownText until={Date.now() + seconds * 1_000} showTimeDays={showTimeDays} />);
  screen.getByText(text);
});

test('the last minute is reported only while its screen is in front, the end always', async () => {
  holdClock();
  const [endHandle, overHandler] = [jest.fn(), jest.fn()];
  const until = Date.now() + 61_000;
  const count = (timerName: string) => (
    <CountDownText until={until} timerName={timerName} endHandle={endHandle} parame="o1" overHandler={overHandler} />
  );
  render(
    <Text>
      {count('Main')}
      {count('OrderList')}
    </Text>,
  );
  const passSeconds = async (seconds: number) => {
    for (let second = 0; second < seconds; second++) await pass(1_000);
  };
  await passSeconds(1);
  // The phone is busy for two seconds, so that a tick is skipped.
  act(() => jest.setSystemTime(Date.now() + 2_000));
  await passSeconds(57);
  expect([endHandle.mock.calls, overHandler.mock.calls.length]).toEqual([[['o1']], 0]);
  await passSeconds(5);
  expect(overHandler).toHaveBeenCalledTimes(2);
});
