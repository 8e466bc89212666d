import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { openScreen } from '~/test/openScreen';
import { emitted, logIn, pass, world } from '~/test/world';
import LogisticsSelect from '../logistics-select';
import LogisticsInput from './index';

let rid: string;
beforeEach(async () => {
  await logIn();
  world.sandbox.control('place an order');
  world.sandbox.control('pay an order');
  world.sandbox.control('ship an order');
  rid = world.sandbox.control('file a return') as string;
  world.sandbox.control('approve a return');
});

const sent = () => world.sandbox.calls.filter(({ url }) => url.startsWith('/return/deliver/')).map(({ body }) => body);

test('a carrier is chosen on a separate screen, and the other entries stay', async () => {
  const form = openScreen(LogisticsInput, { rid }, 'LogisticsInput');
  fireEvent.changeText(await screen.findByLabelText('物流单号'), 'SF 2701');
  fireEvent.press(screen.getByLabelText(/^物流公司/));
  await waitFor(() => expect(world.opened.at(-1)).toMatchObject({ routeName: 'LogisticsSelect' }));
  form.unmount();
  const list = openScreen(LogisticsSelect, {}, 'LogisticsSelect');
  fireEvent.press(await screen.findByText('中通快递'));
  await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
  list.unmount();

  openScreen(LogisticsInput, { rid }, 'LogisticsInput');
  await screen.findByText('中通快递');
  fireEvent.press(screen.getByLabelText('确定'));
  await waitFor(() => expect(world.tips).toEqual(['请输入正确的物流单号！']));
  fireEvent.changeText(screen.getByLabelText('物流单号'), 'SF2701');
  fireEvent.press(screen.getByLabelText('确定'));
  await waitFor(() => expect(world.tips.at(-1)).toBe('添加成功'));
  fireEvent.press(screen.getByLabelText('确定'));
  expect(sent()).toEqual([expect.objectContaining({ code: 'zhongtong', company: '中通快递', no: 'SF2701' })]);
  expect(emitted('router: refreshRoutes')).toEqual([{ routeNames: ['RefundList', 'ReturnDetail'] }]);
});

test('a form that was left while it was being sent closes when the buyer comes back', async () => {
  await storage.setJson(cache.LOGISTICS_INFO, { rid, expressName: '中通快递', logisticsNo: 'ZT1' });
  const { leave, comeBack } = openScreen(LogisticsInput, { rid }, 'LogisticsInput');
  await screen.findByText('中通快递');
  world.sandbox.fail('/return/deliver/:rid', { late: 60 });
  fireEvent.press(screen.getByLabelText('确定'));
  leave();
  await waitFor(() => expect(world.tips).toEqual(['添加成功']));
  await pass(20);
  expect(emitted('router: back')).toEqual([]);
  await comeBack();
  expect(emitted('router: back')).toHaveLength(1);
});

test('the entries for another return are not used', async () => {
  await storage.setJson(cache.LOGISTICS_INFO, { rid: 'R0', expressName: '中通快递', logisticsNo: 'OLD1' });
  openScreen(LogisticsInput, { rid }, 'LogisticsInput');
  await screen.findByText(/^\d{4}-\d\d-\d\d$/);
  expect(screen.getByLabelText('物流单号').props.value).toBe('');
  screen.getByText('请选择物流公司');
});

test.each([
  ['  ', '请填写物流公司名称'],
  ['一二三四五六七八九十一', '物流公司名称不能超过10个字符'],
  [' 一二三四五六七八九十 ', undefined],
])('a carrier called "%s"', async (name, fault) => {
  await storage.setJson(cache.LOGISTICS_INFO, { rid });
  openScreen(LogisticsSelect, {}, 'LogisticsSelect');
  fireEvent.changeText(screen.getByLabelText('物流公司名称'), name);
  fireEvent.press(screen.getByText('保存'));
  await waitFor(() => expect([...world.tips, ...emitted('router: back')]).toHaveLength(1));
  expect(world.tips[0]).toBe(fault);
  const kept = await storage.getJson<object>(cache.LOGISTICS_INFO);
  expect(kept).toEqual(fault ? { rid } : { rid, expressName: name.trim(), expressCode: '' });
});
