import { ask } from '~/api/ask';
import type { GoodsInfoVO } from '~/api/records/goods';
import type { ApiResponse } from '~/core/request/answer';

/** What is shared: ordinary goods, a distributor's own shop, the mall's distribution goods, or a buying group. */
export const ShareType = { Goods: 0, Shop: 1, Mall: 2, Groupon: 3 } as const;

/** The SKU that is shared. */
export type SharedGoods = GoodsInfoVO & {
  storeId?: string | number;
  companyInfoId?: string | number;
  grouponPrice?: number | null;
};

export interface GoodsShare {
  goodsInfo: SharedGoods;
  shareType?: number;
  /** Set if the goods are paid for with points. */
  pointsGoodsId?: string;
  /** The group that friends are invited to. */
  grouponNo?: string;
}

/** The code on the poster. It opens the shared goods or group, and contains the sharer's id. */
export function fetchQrCode(share: GoodsShare, customerId?: string): Promise<ApiResponse<string | undefined>> {
  const { goodsInfo, shareType = ShareType.Goods, pointsGoodsId, grouponNo } = share;
  const { goodsInfoId: skuId, goodsId: spuId } = goodsInfo;
  const code = (body: object) => ask('POST /distribution/miniProgram-code/distributionMiniProgramQrCode', { body });
  switch (shareType) {
    case ShareType.Mall:
      return code(pointsGoodsId ? { skuId, pointsGoodsId } : { skuId, inviteeId: customerId, channel: 'mall' });
    case ShareType.Shop:
      return code({ skuId, inviteeId: customerId, channel: 'shop', spuId });
    case ShareType.Goods:
      return pointsGoodsId
        ? code({ skuId, shareUserId: customerId, pointsGoodsId })
        : ask('GET /config/getSkuQrCode/:skuId', { skuId });
    default:
      return ask('GET /groupon/invite/add/group/:grouponNo', { grouponNo: grouponNo ?? '' });
  }
}

export interface Sharer {
  headImg?: string;
  name?: string;
}

/** The name and picture of the sharer; empty if they can't be loaded. */
export async function fetchSharer(): Promise<Sharer> {
  const { context } = await ask('GET /customer/customerCenter');
  const { headImg, customerNameSign, customerName } = context ?? {};
  return { headImg, name: customerNameSign || customerName };
}
