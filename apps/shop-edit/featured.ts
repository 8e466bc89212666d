import { ask } from '~/api/ask';
import type { GoodsLabelVO } from '~/api/records/discovery';
import type { ResoldSku } from '~/api/records/distribution';
import { tip } from '~/core/msg';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import { renewOwnShop, takeOutOfOwnShop } from '~/tykit/biz/reselling/ownShop';
import { moved } from '~/tykit/list/SortableGrid';

/** Goods of the distributor's shop. */
export type Featured = ResoldSku & { goodsLabelList?: readonly GoodsLabelVO[] };

/** A page that is large enough for all goods of a shop. */
const ALL = { pageNum: 0, pageSize: 500 };

async function askGoods(): Promise<ApiResponse<Featured[]>> {
  const answer = await ask('POST /goods/shop/sku-list', { body: ALL });
  const rows = answer.context?.esGoodsInfoPage?.content ?? [];
  const context = rows.flatMap(({ goodsInfo, goodsLabelList, ...sku }) => {
    const { goodsInfoId, ...more } = goodsInfo ?? sku;
    return goodsInfoId ? { ...more, goodsInfoId, goodsLabelList } : [];
  });
  return { ...answer, context };
}

/**
 * The goods of a shop in their order. Changes show at once and are sent one after the other. If the server refuses one,
 * the server's own order is shown again.
 */
export class FeaturedGoods {
  #goods: Featured[] = [];
  #last: Promise<unknown> = Promise.resolve();
  #unsaved = 0;

  constructor(readonly show: (goods: readonly Featured[]) => void) {}

  #set(goods: Featured[]): void {
    this.#goods = goods;
    this.show(goods);
  }
  #then<Done>(next: () => Promise<Done>): Promise<Done> {
    const done = this.#last.then(next);
    this.#last = done;
    return done;
  }

  load = (): Promise<ApiResponse> => this.#then(this.#read);

  #read = async (): Promise<ApiResponse> => {
    const answer = await askGoods();
    // Unsaved moves are newer than the server's answer.
    if (succeeded(answer) && !this.#unsaved) this.#set(answer.context);
    return answer;
  };

  move = (goodsInfoId: string, to: number): void => {
    const from = this.#goods.findIndex((one) => one.goodsInfoId === goodsInfoId);
    if (from < 0) return;
    this.#set(moved(this.#goods, from, to));
    this.#unsaved += 1;
    void this.#then(this.#save);
  };

  #save = async (): Promise<void> => {
    this.#unsaved -= 1;
    // Each request contains the whole order, so only the latest has to be sent.
    if (this.#unsaved) return;
    const distributorGoodsInfoDTOList = this.#goods.map(
      ({ distributionGoodsInfoId: id, goodsInfoId, goodsId, storeId }, sequence) => ({
        id,
        goodsInfoId,
        goodsId,
        sequence,
        storeId,
      }),
    );
    const answer = await ask('POST /distributor-goods/modify-sequence', { body: { distributorGoodsInfoDTOList } });
    if (succeeded(answer)) return renewOwnShop();
    tipFailure(answer);
    await this.#read();
  };

  remove = (goodsInfoId: string): Promise<unknown> =>
    this.#then(async () => {
      const answer = await takeOutOfOwnShop({ goodsInfoId });
      if (!succeeded(answer)) return tipFailure(answer);
      this.#set(this.#goods.filter((one) => one.goodsInfoId !== goodsInfoId));
      tip('删除成功');
    });
}
