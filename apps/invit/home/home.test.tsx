import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { session } from '~/core/session';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import InvitHome from './index';
import { bannerOf, mayInvite, posterOf } from './offer';

beforeEach(logIn);

test('a friend who has scanned the code on the poster is listed', async () => {
  session.isDistributor = '1';
  const view = openScreen(InvitHome);
  await screen.findByText('您还没有邀请好友哦');
  fireEvent.press(screen.getByText('立即邀请'));
  await screen.findByText('长按识别小程序码');
  fireEvent.press(screen.getByLabelText('关闭'));
  world.sandbox.control('scan a code', { friend: '13700000001' });
  view.leave();
  await view.comeBack();
  await screen.findByText('137****0001');
  screen.getByText(/您已成功邀请/);
});

test('a customer becomes a distributor through an invited friend, if the mall has this rule', async () => {
  world.sandbox.control('distribution rules', { applyType: '1' });
  const view = openScreen(InvitHome);
  fireEvent.press(await screen.findByText('立即邀请'));
  await screen.findByText('长按识别小程序码');
  world.sandbox.control('scan a code', { friend: '13700000001' });
  view.leave();
  await view.comeBack();
  await waitFor(() => expect(session.isDistributor).toBe('1'));
});

test.each([
  [
    '功能不可用',
    () => world.sandbox.fail('/distribution/miniProgram-code/distributionMiniProgramQrCode', { code: 'K1' }),
  ],
  [
    '分销员已被禁用',
    () => {
      world.sandbox.control('make a distributor');
      world.sandbox.control('disable a distributor', { reason: '违规推广' });
    },
  ],
])('a missing poster is explained: %s', async (text, happen) => {
  happen();
  openScreen(InvitHome);
  fireEvent.press(await screen.findByText('立即邀请'));
  await waitFor(() => expect(world.tips).toEqual([text]));
  expect(screen.queryByText('长按识别小程序码')).toBeNull();
});

const pictures = {
  inviteImg: 'invite',
  recruitImg: 'buy a pack',
  inviteRecruitImg: 'recruit',
  inviteShareImg: 'invite poster',
  recruitShareImg: 'recruit poster',
};
test.each([
  [true, { inviteOpenFlag: 1, applyFlag: 1, applyType: 0 }, 'invite', 'invite poster'],
  [true, { inviteOpenFlag: 0, applyFlag: 1, applyType: 1 }, undefined, undefined],
  [false, { inviteOpenFlag: 1, applyFlag: 1, applyType: 0 }, 'buy a pack', undefined],
  [false, { inviteOpenFlag: 0, applyFlag: 1, applyType: 1 }, 'recruit', 'recruit poster'],
  [false, { inviteOpenFlag: 1, applyFlag: 0, applyType: 0 }, 'invite', 'invite poster'],
  [false, { inviteOpenFlag: 0, applyFlag: 0, applyType: 1 }, undefined, undefined],
])('distributor: %s, %j', (isDistributor, flags, banner, poster) => {
  const setting = { openFlag: 1, ...flags, ...pictures };
  const counts = mayInvite(setting, isDistributor) ? setting : {};
  expect(bannerOf(flags, counts, isDistributor).picture).toBe(banner);
  expect(posterOf(counts, isDistributor)).toBe(poster);
});
