import { session } from '~/core/session';
import { storage } from '~/core/storage/storage';
import { holdClock, pass, world } from '~/test/world';
import { buildBar, currentTabs, loadBar } from './tabs';

const NAVIGATION = '/hoverNavMobile/bottomNav';
const answer = (...links: string[]) => {
  const bottomNavItems = links.map((link) => ({ link, title: `去${link}`, selectedIconPath: 'on', iconPath: 'off' }));
  return { bottomNavMobileVO: { bottomNavItems, bottomNavBackgroundColor: '#FFF8F0' } };
};
const serve = (...links: string[]) => world.sandbox.fail(NAVIGATION, { code: 'K000000', context: answer(...links) });

test('tabs come from the server, the home tab always first and by its own name', () => {
  const page = JSON.stringify({ pageType: 'poster', pageCode: 'p1' });
  const { tabs, background } = buildBar(answer('cart', 'main', page, 'elsewhere'));
  expect(tabs).toMatchObject([
    { key: 'Main', tabName: '首页', activeIcon: 'on', inActiveIcon: 'off' },
    { key: 'PurchaseOrder', tabName: '去cart' },
    { key: 'PageLinkWithTabbar' },
  ]);
  expect(background).toBe('#FFF8F0');
  expect(session.routerList).toEqual(['cart', 'main', page, 'elsewhere']);
  expect(session.pageLink).toEqual({ pageType: 'poster', pageCode: 'p1' });
});

test('the next start shows the tabs of the last one at once', async () => {
  serve('cart');
  await loadBar();
  expect(currentTabs()).toEqual(['Main', 'PurchaseOrder']);
  await storage.set('bottomNavCache', JSON.stringify(answer('UserCenter')));
  world.sandbox.fail(NAVIGATION, 'no connection');
  await loadBar();
  expect(currentTabs()).toEqual(['Main', 'UserCenter']);
});

test('tabs that an earlier version stored as the server sent them, with nulls, are shown and renewed', async () => {
  const [cart] = answer('cart').bottomNavMobileVO.bottomNavItems;
  const bottomNavItems = [{ ...cart, link: null }, null, cart];
  await storage.set('bottomNavCache', JSON.stringify({ bottomNavMobileVO: { bottomNavItems } }));
  serve('UserCenter');
  await loadBar();
  expect(currentTabs()).toEqual(['Main', 'PurchaseOrder']);
  await pass(10);
  expect(currentTabs()).toEqual(['Main', 'UserCenter']);
});

test('a server that takes too long leaves the tabs as they are', async () => {
  await storage.set('bottomNavCache', JSON.stringify(answer('UserCenter')));
  world.sandbox.fail(NAVIGATION, 'no answer');
  holdClock();
  await loadBar();
  await pass(20_000);
  expect(currentTabs()).toEqual(['Main', 'UserCenter']);
});

test.each([
  ['a refusal', { code: 'K1' }],
  ['no tabs', { code: 'K000000', context: null }],
] as const)('the app’s own tabs stand in for %s, and what is a tab there too opens as one', async (_name, fault) => {
  world.sandbox.fail(NAVIGATION, fault);
  await loadBar();
  expect(currentTabs()).toEqual(['Main', 'AllList', 'PurchaseOrder', 'UserCenter']);
  expect(session.routerList).toBeUndefined();
  await storage.set('bottomNavCache', JSON.stringify(answer('cart', 'allProduct', 'UserCenter')));
  await loadBar();
  await pass(10);
  expect(currentTabs()).toEqual(['Main', 'AllList', 'PurchaseOrder', 'UserCenter']);
  expect(session.routerList).toEqual(['cart', 'UserCenter']);
});
