import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { FlashSaleCateListResponse, FlashSaleSceneListResponse } from '~/api/records/promotions';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { pageSlice } from '~/core/state/slice';
import { toDate } from '~/core/util/date';
import { withExtras } from '~/core/util/inTime';
import { parseJson } from '~/core/util/text';
import type { LinkRecord } from '~/tykit/biz/adverts/link';

type Scene = NonNullable<FlashSaleSceneListResponse['flashSaleActivityVOList']>[number];

interface State {
  /** Null until they are loaded. */
  sceneList: readonly Scene[] | null;
  /** Index of the chosen scene; -1 if the current scene is not in the list. */
  presentScene: number;
  activityDate?: string;
  activityTime?: string;
  cateList: NonNullable<FlashSaleCateListResponse['flashSaleCateVOList']>;
  /** Absent: all categories. */
  cateId?: Id;
  flashBanner: readonly { src?: string; link?: LinkRecord }[];
}

export const flashSaleMain = pageSlice<State>('srcPagesFlashSaleMain', 'SrcPagesFlashSale_', {
  sceneList: null,
  presentScene: -1,
  activityDate: undefined,
  activityTime: undefined,
  cateList: [],
  cateId: undefined,
  flashBanner: [],
});

/** The scene that the buyer has chosen, unless it is over; otherwise the current one. */
function sceneIn({ flashSaleActivityVOList: all = [], recentDate, recentTime }: FlashSaleSceneListResponse) {
  const find = (date?: string, time?: string) =>
    all.findIndex(({ activityDate, activityTime }) => activityDate === date && activityTime === time);
  const { activityDate, activityTime } = flashSaleMain.read();
  // False if the mall names no current scene, as it may between two sales.
  const isOver = toDate(`${activityDate} ${activityTime}`) < toDate(`${recentDate} ${recentTime}`);
  const chosen = isOver ? -1 : find(activityDate, activityTime);
  const presentScene = chosen < 0 ? find(recentDate, recentTime) : chosen;
  const { activityDate: date = recentDate, activityTime: time = recentTime } = all[presentScene] ?? {};
  return { sceneList: all, presentScene, activityDate: date, activityTime: time };
}

/** Loads or updates the channel. Only the scenes are required; other parts keep their old value if they fail. */
export async function load(): Promise<ApiResponse> {
  const scenes = ask('GET /flashsale/sceneList');
  const cates = ask('GET /flashsale/cateList').then(({ context }) => ({
    ...(context && { cateList: context.flashSaleCateVOList ?? [] }),
  }));
  const setting = ask('GET /flashsale/get-setting').then(({ context }) => ({
    ...(context && { flashBanner: parseJson<State['flashBanner']>(context.imgJSON) ?? [] }),
  }));
  const extras = [flashSaleMain.init(cates), flashSaleMain.init(setting)];
  const sceneState = scenes.then((answer) => ({ ...(succeeded(answer) && sceneIn(answer.context)) }));
  await withExtras(flashSaleMain.init(sceneState), ...extras);
  return scenes;
}

export function chooseScene(presentScene: number): void {
  const { activityDate, activityTime } = flashSaleMain.read().sceneList?.[presentScene] ?? {};
  flashSaleMain.set({ presentScene, activityDate, activityTime, cateId: undefined });
}
