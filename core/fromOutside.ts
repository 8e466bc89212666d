import type { RouteName } from './events/router';

/** Names of what finds a screen again: which thing it shows, which kind or part of it, which words were searched for. */
const FINDS =
  /(?:id|ids|no|type|key|tab|level|goods|cateName|payload|pageCode|repayOrderCode|queryString|searchIdList)$/i;

/** Names of switches. Anywhere else a yes or no would stand for a list or a record. */
const SWITCHES = /^(?:is|show|from)[A-Z]|Flag$|^(?:add|communityOrder|forget|orderPay|top)$/;

/** Screens take these apart as texts. */
const TEXTS = /^(?:cateName|queryString|storeIds|tabKey)$/;

/**
 * With a stranger's id the buyer would bind his account to the stranger's WeChat, and with his word for a new version he
 * would install the stranger's app.
 */
const TRUSTING = new Set<string>([
  'WechatLogin',
  'ImproveInformation',
  'ImproveIepInfo',
  'Version',
] satisfies RouteName[]);

/**
 * Addresses are handed on, kept and written by strangers, and so are the pages that shops make. So they bring a screen only
 * what finds it again, and switches. What people have written, own or owe, amounts, and pages to open never come from there.
 */
export function mayComeFromOutside(route: string, name: string, value: unknown): boolean {
  if (TRUSTING.has(route)) return false;
  if (typeof value === 'boolean') return SWITCHES.test(name);
  if (TEXTS.test(name)) return typeof value === 'string';
  return FINDS.test(name) && [value].flat().every((part) => typeof part === 'string' || typeof part === 'number');
}
