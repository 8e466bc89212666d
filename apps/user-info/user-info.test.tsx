import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { toDate } from '~/core/util/date';
import * as platformAlert from '~/platform/alert';
import { openScreen } from '~/test/openScreen';
import { emitted, logIn, world } from '~/test/world';
import { storedLogin } from '~/tykit/biz/account/loggedIn';
import { handBackField } from '~/tykit/biz/account/profileField';
import UserInfoAddressEdit from '../user-info-address-edit';
import UserInfoNickEdit from '../user-info-nick-edit';
import UserInfo from './index';
import { maskedId, rewardText, testProfile } from './rules';

const press = async (label: string | RegExp) => fireEvent.press(await screen.findByLabelText(label));
const sent = () =>
  world.sandbox.calls
    .filter(({ method, url }) => method !== 'GET' && url === '/customer/customerBase')
    .map(({ body }) => body);

const right = { customerName: '张三（销售）', contactName: '小张' };
const home = { provinceId: 330000, areaId: 330106, customerAddress: '文三路90号' };
test.each([
  [{ ...right, ...home }, ''],
  [{ ...right, customerName: '  ' }, '请填写姓名'],
  [{ ...right, customerName: ' 张 ' }, '姓名 应该在2～15个字符之间'],
  [{ ...right, customerName: '张三1' }, '姓名只能包含中文、英文、括号、·符号'],
  [{ customerName: 'Li·Ming' }, '请填写昵称'],
  [{ ...right, customerAddress: '文三路90号' }, '请填写所在地区！'],
  [{ ...right, ...home, customerAddress: '   ' }, '请填写详细地址！'],
  [{ ...right, ...home, customerAddress: '文三路9' }, '地址长度为5-60个字符！'],
  [{ ...right, idNumber: '330106199202301226' }, '请输入正确的身份证号！'],
])('a profile with %j', (profile, fault) => {
  expect(testProfile(profile, true)).toBe(!fault);
  expect(world.tips).toEqual(fault ? [fault] : []);
});

test.each([
  [{ growthFlag: true, growthValue: 100, pointFlag: true, point: 50 }, '100成长值 50积分即将到账'],
  [{ growthFlag: true, growthValue: 100, pointFlag: false, point: 50 }, '100成长值 '],
  [{ growthFlag: true, growthValue: 0, pointFlag: true, point: 50 }, '50积分即将到账'],
])('the reward %j', (reward, text) => {
  expect(rewardText(reward)).toBe(text);
});

test('a stored identity number is saved without typing it again, and the masked one is never sent', async () => {
  await logIn();
  openScreen(UserInfo);
  await screen.findByDisplayValue(maskedId('330106199205211226'));
  await act(() => handBackField('customerName', '大满'));
  await press('保存');
  await waitFor(() => expect(world.tips).toEqual(['操作成功！']));
  expect(sent()).toEqual([
    expect.objectContaining({ idNumber: '330106199205211226', contactName: '大满', customerName: '林小满' }),
  ]);
  fireEvent.changeText(screen.getByLabelText('身份证号'), '330106******1227');
  await press('保存');
  expect(world.tips.at(-1)).toBe('请输入正确的身份证号！');
});

test('entries survive a swipe, and invoices use the saved name', async () => {
  await logIn();
  await storage.setJson(cache.LOGIN_DATA, { token: session.token, customerId: 'c1001' });
  const first = openScreen(UserInfo);
  fireEvent.changeText(await screen.findByDisplayValue('林小满'), '林大满');
  first.unmount();
  openScreen(UserInfo);
  await screen.findByDisplayValue('林大满');
  await press('保存');
  await waitFor(() => expect(world.tips.at(-1)).toBe('操作成功！'));
  expect((await storedLogin())?.customerDetail?.customerName).toBe('林大满');
});

test('completing the profile is rewarded once', async () => {
  const announced = jest.spyOn(platformAlert, 'showAlert').mockImplementation(() => undefined);
  session.token = world.sandbox.login('13987654321');
  openScreen(UserInfo);
  await press('完善有礼');
  await press('现在就去');
  await press(/^性别/);
  await press('男');
  await press('确定');
  await press(/^生日/);
  act(() => emitted('datePicker:show')[0]?.confirm?.(toDate('1990-01-02')));
  await press(/^所在地区/);
  for (const region of ['浙江省', '杭州市', '西湖区', '北山街道']) await press(region);
  await act(() => handBackField('customerAddress', '文三路90号'));
  await press('保存');
  await waitFor(() => expect(announced).toHaveBeenCalledTimes(1));
  expect(sent()[0]).toMatchObject({ gender: 1, birthDay: '1990-01-02', streetId: '330106002' });
  await press('保存');
  await waitFor(() => expect(world.tips).toEqual(['操作成功！', '操作成功！']));
  expect(announced).toHaveBeenCalledTimes(1);
  announced.mockRestore();
});

test('a profile that failed to load is not overwritten', async () => {
  await logIn();
  world.sandbox.fail('/customer/customerBase', 'no connection', 1);
  openScreen(UserInfo);
  await press('刷新重试');
  expect(screen.queryByLabelText('保存')).toBeNull();
  await screen.findByDisplayValue('林小满');
});

test.each([
  [UserInfoNickEdit, '请输入昵称', '满', '昵称 应该在2～15个字符之间'],
  [UserInfoAddressEdit, '请输入详细地址', '文三路', '详细地址 应该在5～60个字符之间'],
])(
  'a text that is edited on a separate screen is checked before it is handed back',
  async (Screen, placeholder, short, fault) => {
    openScreen(Screen as ComponentType<object>);
    fireEvent.changeText(screen.getByPlaceholderText(placeholder), short);
    await press('保存');
    expect(world.tips).toEqual([fault]);
    fireEvent.changeText(screen.getByPlaceholderText(placeholder), '文三路90号');
    await press('保存');
    await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
    expect(emitted('userinfo:refresh')).toHaveLength(1);
  },
);
