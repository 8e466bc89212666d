import type { Id } from '~/api/records/common';
import { config } from '~/core/config';
import { inTime } from '~/core/util/inTime';

/** The address of the home page that a store has built for itself. */
export const homeOf = (storeId: Id) => `${config.VEXO_HOST}/index/store/${encodeURIComponent(storeId)}`;

interface PageConfig {
  data: { configOrder: unknown[] | { children?: unknown[] } };
}

/** Milliseconds for which the store's goods wait for this check. */
const PATIENCE = 3_000;

/** Whether the store has such a page. Without an answer in time it counts as having none. */
export async function hasVexoIndex(storeId: Id): Promise<boolean> {
  const address = `${config.RENDER_HOST}/vexo/d2cStore/000000/weixin/index?storeId=${encodeURIComponent(storeId)}`;
  return inTime(read(address), PATIENCE, false);
}

async function read(address: string): Promise<boolean> {
  try {
    const { data }: PageConfig = await (await fetch(address)).json();
    const blocks = Array.isArray(data.configOrder) ? data.configOrder : (data.configOrder.children ?? []);
    return blocks.length > 0;
  } catch {
    return false;
  }
}
