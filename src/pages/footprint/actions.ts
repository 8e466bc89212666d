import { ask } from '~/api/ask';
import type { PageResult } from '~/api/records/common';
import type { Footprint } from '~/api/records/favourites';
import { tip } from '~/core/msg';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import { footprintMain } from './constant';

const { read, set } = footprintMain;

/** Takes a page of the list. A first page replaces all rows, a later one is appended. */
export function onDataReached(answer: ApiResponse<Partial<PageResult<Footprint>>>): void {
  if (!succeeded(answer)) return tipFailure(answer);
  const { content = [], totalElements = 0, first } = answer.context;
  const footprintList = first ? content : [...read().footprintList, ...content];
  const ids = new Set(idsOf(footprintList));
  const selectedFootprintList = read().selectedFootprintList.filter((id) => ids.has(id));
  set({ footprintList, footprintListTotal: totalElements, selectedFootprintList });
}

const idsOf = (footprints: readonly Footprint[]) => footprints.map(({ footmarkIdStr }) => footmarkIdStr);

export const onEditOperationClick = (): void => set({ isEditOperation: !read().isEditOperation });

export function onCheckboxClick(id: string): void {
  const selected = read().selectedFootprintList;
  set({ selectedFootprintList: selected.includes(id) ? selected.filter((one) => one !== id) : [...selected, id] });
}

export const onSelectAll = (isOn: boolean): void =>
  set({ selectedFootprintList: isOn ? idsOf(read().footprintList) : [] });

export async function onDeleteClick(): Promise<void> {
  const footmarkIdList = read().selectedFootprintList;
  const answer = await ask('DELETE /customer/goodsfootmark/delete-by-id-list', { body: { footmarkIdList } });
  if (!succeeded(answer)) return tipFailure({ ...answer, message: '删除失败' });
  tip('删除成功');
  set({ starts: read().starts + 1, isEditOperation: false, selectedFootprintList: [] });
}
