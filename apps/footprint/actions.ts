import { ask } from '../../api/ask';
import type { Footprint } from '../../api/records/keepsakes';
import { tip } from '../../core/msg';
import { succeeded } from '../../core/request/answer';
import { footprintMain } from './constant';

const PAGE_SIZE = 10;

const { read, set } = footprintMain;

/** What is on its way. An answer to anything earlier comes too late. */
let loading: Promise<void> | undefined;

function load(pageNum: number, pageSize = PAGE_SIZE): Promise<void> {
  const own = ask('POST /customer/goodsfootmark/page', { body: { pageNum, pageSize } }).then((answer) => {
    if (loading !== own) return;
    loading = undefined;
    if (!succeeded(answer)) return set({ isTYLoading: false, isFailed: true });

    const { content = [], totalElements = 0 } = answer.context;
    show(pageNum ? [...read().footprintList, ...content] : content);
    set({
      footprintListTotal: totalElements,
      isNoMore: content.length < pageSize,
      isTYLoading: false,
      isFailed: false,
    });
  });
  loading = own;
  return own;
}

/** Every record once, and selected only while it is there. */
function show(footprints: readonly Footprint[]): void {
  const byId = new Map(footprints.map((footprint) => [footprint.footmarkIdStr, footprint]));
  set({
    footprintList: [...byId.values()],
    selectedFootprintList: read().selectedFootprintList.filter((id) => byId.has(id)),
  });
}

const pagesShown = () => Math.ceil(read().footprintList.length / PAGE_SIZE);

export const init = (): Promise<void> => load(0);

/** Brings what is on show up to date: goods that were opened from here have a new record. */
export async function renew(): Promise<void> {
  if (!read().isTYLoading) await load(0, Math.max(1, pagesShown()) * PAGE_SIZE);
}

/** The list says only once that its end has come near, also while something else is loading. */
export async function onNextPageChange(): Promise<void> {
  while (loading) await loading;
  const { isTYLoading, isNoMore, isFailed } = read();
  if (!isTYLoading && !isNoMore && !isFailed) await load(pagesShown());
}

export async function retry(): Promise<void> {
  await renew();
  await onNextPageChange();
}

export function clean(): void {
  loading = undefined;
  footprintMain.clean();
}

export const onEditOperationClick = (): void => set({ isEditOperation: !read().isEditOperation });

export function onCheckboxClick(id: string): void {
  const selected = read().selectedFootprintList;
  set({ selectedFootprintList: selected.includes(id) ? selected.filter((one) => one !== id) : [...selected, id] });
}

export const isSelectedAll = ({ footprintList, selectedFootprintList }: ReturnType<typeof read>): boolean =>
  footprintList.length > 0 && selectedFootprintList.length === footprintList.length;

export function onSelectAll(): void {
  const all = read().footprintList.map(({ footmarkIdStr }) => footmarkIdStr);
  set({ selectedFootprintList: isSelectedAll(read()) ? [] : all });
}

export async function onDeleteClick(): Promise<void> {
  const ids = read().selectedFootprintList;
  const answer = await ask('DELETE /customer/goodsfootmark/delete-by-id-list', { body: { footmarkIdList: ids } });
  if (succeeded(answer)) tip('删除成功');
  else return tip('删除失败');
  show(read().footprintList.filter(({ footmarkIdStr }) => !ids.includes(footmarkIdStr)));
  set({ isEditOperation: false });
  await renew();
}
