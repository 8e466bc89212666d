import { fireEvent, render, screen } from '@testing-library/react-native';
import { Tap } from '../Tap';
import { LabelCheckbox } from './LabelCheckbox';

test.each([
  ['turns over by itself', {}, true, [[true]]],
  ['waits for its owner', { isCancelSelfChecked: true }, false, [[true]]],
  ['is disabled', { disabled: true }, false, []],
])('a check box that %s', (_name, props, checked, calls) => {
  const onClick = jest.fn();
  const onRow = jest.fn();
  render(
    <Tap label="店铺" onPress={onRow}>
      <LabelCheckbox label="全选" onClick={onClick} {...props} />
    </Tap>,
  );
  fireEvent.press(screen.getByText('全选'));
  expect(screen.getByRole('checkbox').props.accessibilityState.checked).toBe(checked);
  expect(onClick.mock.calls).toEqual(calls);
  expect(onRow).not.toHaveBeenCalled();
});
