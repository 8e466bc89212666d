import { fireEvent, render, screen } from '@testing-library/react-native';
import { asked, world } from '~/test/world';
import { FormSelect } from '~/tykit/form/FormSelect';
import { AreaPicker } from './AreaPicker';
import { FindArea } from './FindArea';

const [beijing, city, dongcheng] = ['110000', '110100', '110101'];
const LOOK_UP = '/platformaddress/listByIds';
const names = (...named: [string, string][]) =>
  world.sandbox.fail(LOOK_UP, {
    code: 'K000000',
    context: { platformAddressVOList: named.map(([addrId, addrName]) => ({ addrId, addrName })) },
  });

test.each([
  ['without a province', [], '请选择所在地区'],
  ['a province alone', ['330000'], '浙江省'],
  ['a district', ['330000', '330100', '330106'], '浙江省杭州市西湖区'],
  ['a municipality', [beijing, city, dongcheng], '北京市东城区'],
  ['an unknown district', ['330000', 330100, '999999'], '浙江省杭州市'],
])('the tables name %s', (_name, codes, expected) => {
  expect(FindArea.addressInfoOld(...codes)).toBe(expected);
});

test('the server names a region; the app’s tables are used if it leaves one out', async () => {
  names([beijing, '北京'], [city, '北京市'], [dongcheng, '东城'], ['110101001', '东华门街道']);
  const named = { cityName: '北京市', areaName: '东城' };
  expect(await FindArea.addressInfo(beijing, city, dongcheng, '110101001')).toEqual({
    addressDetail: '北京北京市东城东华门街道',
    ...named,
  });
  expect(world.sandbox.calls[0]?.body).toEqual({ addrIdList: [beijing, city, dongcheng, '110101001'] });
  expect(await FindArea.addressInfo(beijing, city, dongcheng, '110101002')).toEqual({
    addressDetail: '北京市东城区',
    ...named,
  });
  world.sandbox.fail(LOOK_UP, 'no connection');
  expect((await FindArea.addressInfo('330000', '330100', '330106')).addressDetail).toBe('浙江省杭州市西湖区');
  // Known names are not requested again.
  expect((await FindArea.addressInfo(beijing, city, dongcheng)).addressDetail).toBe('北京北京市东城');
});

test('a municipality’s name, which the server sends twice, appears once', async () => {
  names(['310000', '上海市'], ['310100', '上海市'], ['310101', '黄浦区']);
  expect((await FindArea.addressInfo('310000', '310100', '310101')).addressDetail).toBe('上海市黄浦区');
});

test('a region without a district needs no request', async () => {
  expect(await FindArea.addressInfo(beijing, city)).toEqual({ addressDetail: '', cityName: '', areaName: '' });
  expect(asked()).toEqual([]);
});

test('the picker goes down from province to district', () => {
  const onChange = jest.fn();
  render(
    <AreaPicker value={[beijing, city, dongcheng]} onChange={onChange}>
      <FormSelect label="地区" />
    </AreaPicker>,
  );
  fireEvent.press(screen.getByText('北京市/北京市/东城区'));
  fireEvent.press(screen.getByText('浙江省'));
  fireEvent.press(screen.getByText('宁波市'));
  fireEvent.press(screen.getByText('慈溪市'));
  fireEvent.press(screen.getByText('确定'));
  expect(onChange).toHaveBeenCalledWith(['330000', '330200', '330282']);
});
