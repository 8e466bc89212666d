import { NavigationRouteContext } from '@react-navigation/native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { manipulateAsync } from 'expo-image-manipulator';
import CreditOffline from '../apps/credit-offline';
import ImproveIepInfo from '../apps/improve-iep-info';
import OrderConfirm from '../apps/order-confirm';
import RefundOnly from '../apps/return-refund/refund-only';
import UserInfo from '../apps/user-info';
import UserInfoAvatar from '../apps/user-info-avatar';
import WishAdd from '../apps/wish-add';
import { session } from '../core/session';
import { known } from '../sandbox/goods/known';
import { people } from '../sandbox/people';
import EvaluateSubmit from '../src/pages/evaluate-submit';
import { keepAccountToken } from '../tykit/biz/account/incomplete';
import { openScreen } from './openScreen';
import { logIn, world } from './world';

jest.mock('~/platform/permissions', () => ({ requestPermission: async () => true }));
jest.mock('expo-image-picker', () => ({
  launchImageLibraryAsync: async () => ({ assets: [{ uri: 'file:///a.jpg', width: 4_000, height: 3_000 }] }),
}));

const PHOTO = '上传图片';
const ordered = () => {
  const tid = String(world.sandbox.control('place an order'));
  world.sandbox.control('pay an order');
  return tid;
};
const received = () => {
  const tid = ordered();
  for (const step of ['ship', 'receive']) world.sandbox.control(`${step} an order`, { tid });
  return tid;
};
const repayInfo = { orderIds: ['c1'], repayAmount: 10, repayNotes: '' };

/** Forms with photos: the label that adds a photo, and the button that submits the form. */
const forms: [what: string, open: () => unknown, add: string, send: string][] = [
  [
    'a review',
    () => openScreen(EvaluateSubmit, { queryType: 0, goodInfo: { skuId: known.promotions, tid: received() } }),
    PHOTO,
    '提交',
  ],
  ['a return', () => openScreen(RefundOnly, { tid: ordered() }), PHOTO, '提交'],
  ['a wish', () => openScreen(WishAdd), PHOTO, '提交'],
  ['a repayment', () => openScreen(CreditOffline, { repayInfo }), PHOTO, '提交'],
  [
    'an order',
    () => {
      world.sandbox.control('go to the checkout', { skus: `${known.plain}:1` });
      openScreen(OrderConfirm);
    },
    PHOTO,
    '提交订单',
  ],
  [
    'a company',
    async () => {
      const { customers, enter } = people(world.sandbox.mall);
      const customer = Object.assign(customers.get('c1001') ?? ({} as never), { enterpriseCheckState: 3 });
      session.token = '';
      keepAccountToken({ token: enter(customer), customerId: 'c1001' });
      openScreen(ImproveIepInfo, { customerId: 'c1001' });
      fireEvent.press(await screen.findByLabelText('删除图片'));
    },
    PHOTO,
    '提交',
  ],
  [
    'a profile, whose picture has a screen of its own,',
    () => {
      const Both = () => (
        <>
          <UserInfo />
          <NavigationRouteContext.Provider value={{ key: 'r2', name: 'UserInfoAvatar' }}>
            <UserInfoAvatar />
          </NavigationRouteContext.Provider>
        </>
      );
      openScreen(Both, {}, 'UserInfo');
    },
    '更换头像',
    '保存',
  ],
];

test.each(forms)('%s waits for the photo that was just added', async (_what, open, add, send) => {
  await logIn();
  await open();
  const button = await screen.findByText(send);
  await waitFor(() => expect(button).toBeEnabled());
  let drawn = (_copy: { uri: string }) => {};
  jest.mocked(manipulateAsync).mockReturnValueOnce(new Promise((resolve) => (drawn = resolve as never)));
  world.sandbox.fail('/common/uploadResource', { code: 'K000000', context: ['/uploads/1.png'] });
  fireEvent.press(await screen.findByLabelText(add));
  fireEvent.press(screen.getByText('我的相册'));
  await waitFor(() => expect(world.tips).toEqual(['正在上传，请稍候...']));
  const heard = () => [...world.tips.filter((text) => !/正在上传|成功!/.test(text)), ...world.opened];
  fireEvent.press(screen.getByText(send));
  expect(heard()).toEqual([]);
  await act(async () => drawn({ uri: 'file:///copy.jpg' }));
  await waitFor(() => expect(world.tips).toContain('上传成功!'));
  fireEvent.press(screen.getByText(send));
  await waitFor(() => expect(heard()).not.toEqual([]));
});
