import { act, renderHook, waitFor } from '@testing-library/react-native';
import { toDate } from '~/core/util/date';
import { wechat } from '~/platform/wechat';
import { asked, holdClock, pass, world } from '~/test/world';
import { link } from './link';
import { setModalShow } from './popups';
import { usePopups } from './usePopups';

const publish = (popup: object) => world.sandbox.control('publish a pop-up', { page: 'integralMall', ...popup });

async function open() {
  const { result } = renderHook(() => usePopups('integralMall'));
  await waitFor(() => expect(asked()).not.toHaveLength(0));
  await pass(20);
  return result;
}

test('the adverts of a page come one after the other, each once on a device', async () => {
  publish({ popupUrl: 'one.png' });
  publish({ popupStatus: 0 });
  publish({ popupUrl: 'three.png', jumpPage: '{broken' });
  const page = await open();
  expect(page.current).toMatchObject({ isModalFlag: true, imgUrl: 'one.png', nextPopupId: 'integralMall-2' });
  act(() => page.current.handleClose(page.current.nextPopupId));
  await waitFor(() => expect(page.current).toMatchObject({ isModalFlag: true, imgUrl: 'three.png' }));
  expect(await page.current.link()).toBe('default');
  act(() => page.current.handleClose(page.current.nextPopupId));
  expect(page.current.isModalFlag).toBe(false);
  expect((await open()).current.isModalFlag).toBe(false);
});

test('repeated or unknown ids end the series of adverts', async () => {
  const [a, b, again] = ['a', 'b', 'a'].map((popupId) => ({ popupId, popupStatus: 0 }));
  const popups = [a, b, again] as { popupId: string }[];
  expect(await setModalShow(popups, 'page', 'b')).toMatchObject({ nextPopupId: '', showFlag: false });
  expect(await setModalShow(popups, 'page', 'gone')).toMatchObject({ nextPopupId: '', showFlag: false });
  expect(await setModalShow([], 'page', 'a')).toEqual({});
});

test('an advert for every N days goes by calendar days', async () => {
  const due = async (launchFrequency: string, time: string) => {
    jest.setSystemTime(toDate(time));
    const popup = { popupId: launchFrequency, popupStatus: 1, launchFrequency };
    return (await setModalShow([popup], 'page', launchFrequency)).showFlag;
  };
  holdClock();
  expect(await due('2,1', '2027-01-04 23:59')).toBe(true);
  expect(await due('2,1', '2027-01-04 23:59')).toBe(false);
  expect(await due('2,1', '2027-01-05 00:00')).toBe(true);
  expect(await due('2,3', '2027-01-04 20:00')).toBe(true);
  expect(await due('2,3', '2027-01-06 23:00')).toBe(false);
  expect(await due('2,3', '2027-01-07 01:00')).toBe(true);
});

test('a link opens its screen; a record without a target opens nothing', async () => {
  expect(await link({ linkKey: 'goodsLink', info: { skuId: 's1' } })).toBeUndefined();
  for (const nothing of [undefined, '' as const, {}, { linkKey: 'goodsLink' }, { linkKey: 'constructor' }]) {
    expect(await link(nothing)).toBe('default');
  }
  expect(world.opened).toEqual([{ routeName: 'GoodsDetail', skuId: 's1' }]);
});

test('a mini program opens in WeChat, or the user is told why not', async () => {
  const launch = jest.spyOn(wechat, 'launchMiniProgram').mockImplementation();
  const installed = jest.spyOn(wechat, 'isInstalled').mockReturnValue(false);
  await link({ linkKey: 'miniLink', info: { pageId: 'e1' } });
  expect(asked()).toEqual([]);

  installed.mockReturnValue(true);
  await link({ linkKey: 'miniLink', info: { pageId: 'gone' } });
  world.sandbox.fail('/app/external/link/half', { code: 'K000000', context: { appExternalConfigVO: {} } });
  await link({ linkKey: 'miniLink', info: { pageId: 'half' } });
  await link({ linkKey: 'miniLink', info: { pageId: 'e1' } });
  const missing = '小程序页面不存在或者配置错误';
  expect(world.tips).toEqual(['请先安装微信!', missing, missing]);
  expect(launch.mock.calls).toEqual([
    [{ userName: 'gh_partner', path: 'pages/index/index?from=mall', miniProgramType: 0 }],
  ]);
});
