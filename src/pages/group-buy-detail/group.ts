import { ask } from '~/api/ask';
import type { DetailedSku } from '~/api/records/goods';
import type { GrouponDetail, GrouponDetailVO, GrouponInstanceVO } from '~/api/records/promotions';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, soon, succeeded, tipFailure } from '~/core/request/answer';
import { session } from '~/core/session';

/** A group with its goods. */
export interface GroupOnShow extends GrouponDetail {
  grouponDetails: GrouponDetailVO;
  sku: DetailedSku;
  group: GrouponInstanceVO;
}

const NO_GOODS = 'no goods';
export const leadOn = ({ code }: ApiResponse): void => {
  if (code === NO_GOODS) msg.emit('router: replace', { routeName: 'GoodsEmpty' });
};

export async function loadGroup(grouponNo: string, shown?: GroupOnShow): Promise<ApiResponse<GroupOnShow>> {
  const [detail, group] = await Promise.all([
    ask('GET /goods/groupon/detail/:grouponNo', { grouponNo }),
    soon(ask('GET /groupon/grouponInstanceInfo/:grouponNo', { grouponNo })),
  ]);
  if (!succeeded(detail)) return detail as ApiResponse<never>;
  const { grouponDetails, goodsInfos = [] } = detail.context;
  if (!grouponDetails) return { code: '' };
  const sku = goodsInfos.find(({ goodsInfoId }) => goodsInfoId === grouponDetails.goodInfoId);
  if (!sku) return { code: NO_GOODS };
  return { ...detail, context: { ...detail.context, grouponDetails, sku, group: group.context ?? shown?.group ?? {} } };
}

/** The server's codes for what the buyer can do with the group. */
export const Option = { Join: 4, Open: 5, Invite: 8, Others: [2, 7] as readonly (number | undefined)[] } as const;

const IN_IT = ['K050094', 'K050095'];
const CHANGED = ['K050093', 'K050096'];

/** Whether the buyer can join the group or, without a number, open one. `renew` is called if the group has changed. */
export async function mayBuy(goodsInfoId: string, grouponNo: string | null, renew: () => void): Promise<boolean> {
  const { customerId } = session;
  const answer = await ask('POST /groupon/vaildateGrouponStatusForOpenOrJoin', {
    body: { customerId, grouponNo, goodsInfoId, openGroupon: !grouponNo },
  });
  if (IN_IT.includes(answer.code)) tip('已参与该团!');
  else if (!succeeded(answer)) tipFailure(answer);
  if (CHANGED.includes(answer.code)) renew();
  return succeeded(answer);
}
