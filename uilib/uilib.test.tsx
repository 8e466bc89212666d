import { fireEvent, render, screen } from '@testing-library/react-native';
import { holdClock, pass } from '../test/world';
import { BottomPanel } from '../tykit/modal/BottomPanel';
import { GOING } from '../tykit/modal/turns';
import { Text } from '../tykit/Text';
import { Button } from './components/button';
import { Price } from './components/price';
import { Toast } from './components/toast';
import { deviceUtils } from './deviceUtils';

test('a button that looks disabled still reports a press', () => {
  const onPress = jest.fn();
  const label = '立即抢购';
  render(
    <Button disabled onPress={onPress}>
      {label}
    </Button>,
  );
  fireEvent.press(screen.getByText(label));
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('names with hyphens', () => {
  const names = { 'primary-line': 'primaryLine', primaryLine: 'primaryLine', '-grey': 'grey', 'size-2': 'size2' };
  expect(Object.keys(names).map(deviceUtils.camelCase)).toEqual(Object.values(names));
});

test.each([
  [{ price: 8, linePrice: 10 }, '￥8.00￥10.00'],
  [{ buyPoint: 200, price: 3 }, '200积分+￥3.00'],
  [{ buyPoint: 200 }, '200积分￥0.00'],
])('a price %j', (props, text) => {
  render(<Price {...props} />);
  const written = (node: unknown): string =>
    typeof node === 'string' ? node : ((node as { children?: unknown[] }).children ?? []).map(written).join('');
  expect(written(screen.toJSON())).toBe(text);
});

test('a toast disappears by itself, and reports that once', async () => {
  holdClock();
  const gone = jest.fn();
  const toast = (isOpen: boolean) => <Toast isOpen={isOpen} content="领取成功" onTipDisappear={gone} />;
  const { rerender } = render(toast(true));
  await pass(1_999);
  expect(gone).not.toHaveBeenCalled();
  await pass(1);
  rerender(toast(false));
  expect(gone).toHaveBeenCalledTimes(1);
  rerender(toast(true));
  await pass(GOING);
  expect(screen.getByText('领取成功')).toBeTruthy();
  rerender(toast(false));
  expect(gone).toHaveBeenCalledTimes(2);
});

test('a hidden layer keeps its content mounted', () => {
  const layer = (visible: boolean) => (
    <BottomPanel visible={visible} title="领券">
      <Text>满199减40</Text>
    </BottomPanel>
  );
  const { rerender } = render(layer(true));
  rerender(layer(false));
  expect(screen.queryByText('满199减40')).toBeNull();
  expect(screen.getByText('满199减40', { includeHiddenElements: true })).toBeTruthy();
});
