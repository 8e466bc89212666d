import { settingOf } from './settings';

/** The mall's rules for evaluations of goods; absent when the request fails. */
export const commentConfig = () => settingOf('GET /systemGoodsEvaluateConfig/isGoodsEvaluate');

/** Whether the mall shows evaluations of goods. */
export const isShow = async (): Promise<boolean> => Boolean((await commentConfig())?.evaluate);
