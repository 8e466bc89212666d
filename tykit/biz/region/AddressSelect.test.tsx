import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { pass, world } from '~/test/world';
import { AddressSelect } from './AddressSelect';

function show(areaIds: string[] = []) {
  const onSelect = jest.fn();
  const { unmount } = render(<AddressSelect areaIds={areaIds} onCancel={jest.fn()} onSelect={onSelect} />);
  return { onSelect, unmount };
}
const choose = async (...names: string[]) => {
  for (const name of names) {
    const row = await screen.findByText(name);
    await act(async () => fireEvent.press(row));
  }
};

test('leads from the province to the street, also when a level fails at first', async () => {
  const { onSelect } = show(['', '', '', '']);
  await choose('浙江省');
  await screen.findByText('杭州市');
  world.sandbox.fail('/platformaddress/district/330100', 'no connection', 1);
  await choose('杭州市', '地区没有加载成功，点击重试', '西湖区');
  expect(onSelect).not.toHaveBeenCalled();
  await choose('北山街道');
  await waitFor(() => expect(onSelect).toHaveBeenCalledTimes(1));
  const [regions] = onSelect.mock.calls[0];
  expect(regions.map(({ addrName }: { addrName: string }) => addrName)).toEqual([
    '浙江省',
    '杭州市',
    '西湖区',
    '北山街道',
  ]);
});

test('opens at the earlier choice, and a higher level can be changed', async () => {
  const { onSelect } = show(['330000', '330100', '330106', '']);
  await choose('北山街道');
  await waitFor(() => expect(onSelect).toHaveBeenCalledTimes(1));
  await choose('杭州市', '宁波市');
  await screen.findByText('海曙区');
  expect(screen.queryByText('西湖区')).toBeNull();
});

test('going back undoes a choice whose next level is still loading', async () => {
  const { onSelect } = show(['810000', '810100']);
  const district = await screen.findByText('九龙');
  await act(async () => {
    fireEvent.press(district);
    fireEvent.press(screen.getByLabelText('返回'));
  });
  await pass(50);
  expect(screen.getAllByRole('radio', { checked: true })).toHaveLength(1);
  expect(screen.queryByText('九龙')).toBeNull();
  expect(onSelect).not.toHaveBeenCalled();
});

test('ends early if a region has no regions below it, unless the panel was closed meanwhile', async () => {
  const hongKong = ['810000', '810100'];
  const closed = show(hongKong);
  fireEvent.press(await screen.findByText('九龙'));
  closed.unmount();
  const { onSelect } = show(hongKong);
  await choose('九龙');
  await waitFor(() => expect(onSelect.mock.calls).toMatchObject([[{ length: 3 }]]));
  expect(closed.onSelect).not.toHaveBeenCalled();
});
