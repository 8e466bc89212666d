import type { RouteName } from './events/router';

/** Parameters that find a screen again: the thing that it shows, a kind or part of it, the search words. */
const FINDS =
  /(?:id|ids|no|type|key|tab|level|goods|cateName|payload|pageCode|repayOrderCode|queryString|searchIdList)$/i;

/** Switches: the only parameters that may be booleans. Under other names screens expect a list or a record. */
const SWITCHES = /^(?:is|show|from)[A-Z]|Flag$|^(?:add|communityOrder|forget|orderPay|top)$/;

/** Screens parse these as texts, and would fail on a number. */
const TEXTS = /^(?:cateName|queryString|storeIds|tabKey)$/;

/**
 * Routes that take no parameters from outside. With a stranger's id a buyer would bind his account to the stranger's
 * WeChat, and with a stranger's address for a new version he would install the stranger's app.
 */
const TRUSTING = new Set<string>([
  'WechatLogin',
  'ImproveInformation',
  'ImproveIepInfo',
  'Version',
] satisfies RouteName[]);

/**
 * Strangers can write, store and pass on addresses of the app, and shops make pages with links. Both may set only
 * switches and parameters that find a screen again. Texts written by people, balances, debts, amounts and pages to open
 * never come from there.
 */
export function mayComeFromOutside(route: string, name: string, value: unknown): boolean {
  if (TRUSTING.has(route)) return false;
  if (typeof value === 'boolean') return SWITCHES.test(name);
  if (TEXTS.test(name)) return typeof value === 'string';
  return FINDS.test(name) && [value].flat().every((part) => typeof part === 'string' || typeof part === 'number');
}
