import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '~/test/openScreen';
import { world } from '~/test/world';
import { placeOf } from '~/tykit/biz/stores/place';
import StoreList from './index';

const press = (label: string) => fireEvent.press(screen.getByLabelText(label));
const questions = () =>
  world.sandbox.calls.filter(({ url }) => url.endsWith('/stores')).map(({ body }) => body as { allAreaIds: string[] });

test('only applied filters count, and the others stay in the panel', async () => {
  openScreen(StoreList, { queryString: '' });
  await waitFor(() => expect(screen.getAllByLabelText(/，进店$/).length).toBeGreaterThan(3));
  expect(questions()[0]).toMatchObject({ keywords: '', companyType: null, allAreaIds: [], pageNum: 0, pageSize: 20 });

  press('筛选');
  press('自营店铺');
  press('浙江省');
  press('宁波市');
  press('北京市');
  press('全部');
  fireEvent.press(screen.getByTestId('sheet-mask'));
  expect(questions().at(-1)).toMatchObject({ allAreaIds: [] });
  press('筛选');
  press('确定');
  await waitFor(() => expect(questions().at(-1)).toMatchObject({ companyType: 0, allAreaIds: ['110000', '330200'] }));

  press('筛选');
  press('所有地区');
  press('确定');
  await waitFor(() => expect(questions().at(-1)).toMatchObject({ companyType: 0, allAreaIds: [] }));
});

test.each([
  [{ provinceId: 330000, cityId: 330100, areaId: 330106 }, '浙江省杭州市西湖区'],
  [{ provinceId: 110000, cityId: 110100, areaId: 110105 }, '北京市朝阳区'],
  [{ provinceId: 330000 }, '浙江省'],
])('a store at %j is in %s', (codes, place) => expect(placeOf(codes)).toBe(place));
