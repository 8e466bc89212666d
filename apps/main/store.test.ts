import AsyncStorage from '@react-native-async-storage/async-storage';
import { config } from '~/core/config';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { emitted, holdClock, logIn, world } from '~/test/world';
import { MainStore } from './store';

/** Everything that the home page has asked the layers above it to show. */
const sent = () => [
  ...emitted('upgrade-modal:visible').map(({ upgradeDesc }) => upgradeDesc),
  ...emitted('privacy-policy-modal:visible').map(({ showPrivacyModal }) => showPrivacyModal),
  ...world.tips,
];

describe('a newer version', () => {
  afterEach(() => jest.restoreAllMocks());
  test.each([
    ['1.9.0', '1.10.0', undefined, true, undefined],
    ['1.10.0', '1.9.0', undefined, false, undefined],
    ['1.10.0', '1.10.0', undefined, false, undefined],
    ['2.1.0', '2.1.1', '2.1.1', false, '2.1.1'],
    ['2.1.0', '2.1.1', '2.1.0', true, ''],
  ])('%s here, %s there, %s muted: offered %s', async (here, latestVersion, muted, isOffered, keeps) => {
    jest.replaceProperty(config, 'CURRENT_VERSION', here);
    if (muted) await storage.setJson(cache.DO_NOT_NOTICE_AGAIN, { cacheVersion: muted });
    const context = { latestVersion, upgradeDesc: '一\n二' };
    world.sandbox.fail('/mobile-setting/get-app-upgrade-setting', { code: 'K000000', context });
    expect(await new MainStore().upgradeSetting()).toBe(isOffered);
    expect(sent()).toEqual(isOffered ? ['一<br/>二'] : []);
    expect((await storage.getJson<{ cacheVersion: string }>(cache.DO_NOT_NOTICE_AGAIN))?.cacheVersion).toBe(keeps);
  });

  test('offers a version without a description, and nothing without a version', async () => {
    const store = new MainStore();
    store.showUpgradeModal({ latestVersion: '9' });
    world.sandbox.fail('/mobile-setting/get-app-upgrade-setting', { code: 'K000000', context: null });
    expect([await store.upgradeSetting(), sent()]).toEqual([false, ['无']]);
  });
});

test('the consent is asked for until it is stored', async () => {
  holdClock();
  const store = new MainStore();
  expect([await store.showPrivacyPolicyModal(), sent()]).toEqual([true, [true]]);
  await storage.set(cache.AGREE_PRIVATECY_POLICY, '""');
  expect([await store.showPrivacyPolicyModal(), sent()]).toEqual([false, [true]]);
});

test('the unread messages and the search keyword load independently', async () => {
  const store = new MainStore();
  world.sandbox.fail('/appMessage/page', 'no connection', 1);
  await store.messageInit();
  expect(store.state().get('preKeywords')).toBe('绿茶礼盒');
  world.sandbox.fail('/appMessage/page', { code: 'K000000', context: { noticeNum: 3 } });
  world.sandbox.fail('/preset_search_terms/list', 'no connection');
  await store.messageInit();
  expect(store.state().toObject()).toMatchObject({ noticeNum: 3, preKeywords: '绿茶礼盒' });
});

test('each unpaid order is shown until its deadline, or until the reminders are closed', async () => {
  await logIn();
  const store = new MainStore();
  const tips = () => [...store.state().get('orderTips')];
  await store.initOrderTips();
  expect(store.state().get('orderTipsShow')).toBe(false);

  const trades = [
    { id: 'o1', orderTimeOut: '2026-01-01 08:00:00', tradeItems: [{ pic: 'tea' }], tradePrice: { discountsPrice: 5 } },
    { id: 'o2', tradeItems: [], tradePrice: {} },
  ];
  world.sandbox.fail('/trade/countdown/0', { code: 'K000000', context: { tradeVOList: trades } });
  await store.initOrderTips();
  expect(tips()).toEqual([
    { id: 'o1', pic: 'tea', orderTimeOut: '2026-01-01 08:00:00', marketingDiscountPrice: 5 },
    { id: 'o2', pic: undefined, orderTimeOut: undefined, marketingDiscountPrice: null },
  ]);
  store.removeOrderTipsItem('o1');
  store.removeOrderTipsItem('o2');
  expect(tips()).toEqual([]);

  world.sandbox.fail('/trade/countdown/close', 'no connection');
  await store.closeCountdown();
  expect(store.state().get('orderTipsShow')).toBe(false);
});

test('a late answer does not reopen closed reminders', async () => {
  await logIn();
  const store = new MainStore();
  const trades = [{ id: 'o1' }];
  world.sandbox.fail('/trade/countdown/0', { code: 'K000000', context: { tradeVOList: trades } });
  const asked = store.initOrderTips();
  await store.closeCountdown();
  await asked;
  expect(store.state().get('orderTipsShow')).toBe(false);
});

test('the contacts of customer service are stored for other screens, even if there are none', async () => {
  const store = new MainStore();
  const context = { bossContactPhone: null, onlineFlag: false };
  world.sandbox.fail('/system/baseConfig', { code: 'K000000', context });
  await store.fetchBaseConfig();
  expect(AsyncStorage.setItem).toHaveBeenCalledWith(cache.BOSS_CONTACT_PHONE, '');
  expect(await storage.get(cache.ONLINE_FLAG)).toBe('false');
  expect(store.state().toObject()).toMatchObject({ bossContactPhone: '', onlineFlag: false });
});
