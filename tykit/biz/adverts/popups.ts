import { ask } from '~/api/ask';
import type { PopupAdministrationVO } from '~/api/records/system';
import { storage } from '~/core/storage/storage';
import { formatDay, toDate } from '~/core/util/date';

export interface Showing {
  imgUrl?: string;
  jumpPage?: string | null;
  nextPopupId: string | number;
  showFlag: boolean;
}

const DAY = 86_400_000;

/** The pop-ups of a page, in the order in which they are shown. */
export async function fetchModal(page: string): Promise<PopupAdministrationVO[] | undefined> {
  const { context } = await ask('POST /popup_administration/page_management_popup_administration', {
    body: { applicationPageName: page },
  });
  return context?.popupAdministrationVOS;
}

/** Whether a pop-up is due now, and the id of the next one. The device remembers each showing. */
export async function setModalShow(
  popups: PopupAdministrationVO[] | undefined,
  page: string,
  popupId: string | number,
): Promise<Partial<Showing>> {
  if (!popups?.length) return {};
  const at = popups.findIndex((popup) => popup.popupId === popupId);
  const popup = popups[at];
  if (!popup) return { nextPopupId: '', showFlag: false };
  const next = popups[at + 1]?.popupId ?? '';
  return {
    imgUrl: popup.popupUrl,
    jumpPage: popup.jumpPage,
    // An id that has occurred earlier in the list would cause an endless loop.
    nextPopupId: popups.findIndex(({ popupId: id }) => id === next) > at ? next : '',
    showFlag: popup.popupStatus === 1 && (await isDue(page + popupId, popup.launchFrequency ?? '')),
  };
}

/** Applies the launch frequency: "1" is once on this device, "2,3" once in three days. */
async function isDue(key: string, launchFrequency: string): Promise<boolean> {
  const onceKey = `adv-modal@${key}`;
  const [, days] = launchFrequency.split(',');
  const isNew = (await storage.get(onceKey)) === null;
  if (isNew) await storage.setJson(onceKey, true);
  return days === undefined ? isNew : isDayDue(`adv-modal@time${key}`, Number(days));
}

/** Counts calendar days: a pop-up shown late in the evening is due again after midnight. */
async function isDayDue(key: string, days: number): Promise<boolean> {
  const today = toDate(formatDay(Date.now())).getTime();
  const last = await storage.getJson<number>(key);
  if (last !== undefined && today - last < days * DAY) return false;
  await storage.setJson(key, today);
  return true;
}
