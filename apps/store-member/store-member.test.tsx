import { fireEvent, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { ask } from '~/api/ask';
import { openScreen } from '~/test/openScreen';
import { answerAlert, asked, emitted, logIn, pass, world } from '~/test/world';
import StoreMember from './index';

const open = () => openScreen(StoreMember, { storeId: 1101 });

test('a member sees his discount, a visitor the way to become one, and each visit is one page view', async () => {
  const { leave, comeBack } = open();
  expect(await screen.findByText('您还不是该店铺会员噢~')).toBeTruthy();
  await leave();
  await comeBack();
  await pass(300);
  expect(asked().filter((request) => request === 'POST /ty.gif')).toHaveLength(1);
  expect(asked()).toContain('POST /store/storeVipFront');
  screen.unmount();
  await logIn();
  await ask('POST /store/storeFollow', { body: { storeId: 1101 } });
  open();
  expect(await screen.findByText(/^9\.0.+折$/)).toBeTruthy();
});

test('a store can be called, or the phone’s inability is reported', async () => {
  jest.spyOn(Linking, 'canOpenURL').mockResolvedValue(false);
  open();
  fireEvent.press(await screen.findByLabelText('联系商家'));
  expect(world.alerts).toEqual(['拨打电话: 0571-88001101']);
  await answerAlert('确认');
  expect(world.tips).toEqual(["Can't handle url: tel:0571-88001101"]);
});

test.each(['no connection', { code: 'K000015' }] as const)(
  'after %j nothing is reported about the store',
  async (fault) => {
    world.sandbox.fail('/store/storeVipFront', fault);
    open();
    expect(await screen.findByLabelText('刷新重试')).toBeTruthy();
    expect(screen.queryByText('您还不是该店铺会员噢~')).toBeNull();
    expect(emitted('store-close:visible')).toEqual([]);
  },
);
