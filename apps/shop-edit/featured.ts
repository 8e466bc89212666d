import { ask } from '~/api/ask';
import type { GoodsLabelVO } from '~/api/records/discovery';
import type { ResoldSku } from '~/api/records/distribution';
import { tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { moved } from '~/tykit/list/SortableGrid';

/** Goods of the shop, at their place in it. */
export type Featured = ResoldSku & { goodsLabelList?: readonly GoodsLabelVO[] };

/** As many as a shop can have. */
const ALL = { pageNum: 0, pageSize: 500 };

async function askGoods(): Promise<Featured[] | undefined> {
  const answer = await ask('POST /goods/shop/sku-list', { body: ALL });
  if (!succeeded(answer)) return undefined;
  return (answer.context.esGoodsInfoPage?.content ?? []).flatMap(({ goodsInfo, goodsLabelList, ...sku }) => {
    const { goodsInfoId, ...more } = goodsInfo ?? sku;
    return goodsInfoId ? { ...more, goodsInfoId, goodsLabelList } : [];
  });
}

/**
 * The goods of a shop in their order. What is changed is on show at once and goes to the server one change after the
 * other; when it refuses one, the order that holds there comes back.
 */
export class FeaturedGoods {
  #goods: Featured[] = [];
  #last: Promise<unknown> = Promise.resolve();
  #unsaved = 0;

  constructor(readonly show: (goods: readonly Featured[] | undefined) => void) {}

  #set(goods: Featured[]): void {
    this.#goods = goods;
    this.show(goods);
  }
  #then(change: () => Promise<unknown>): Promise<unknown> {
    this.#last = this.#last.then(change);
    return this.#last;
  }

  load = async (): Promise<void> => {
    const goods = await askGoods();
    if (goods) this.#set(goods);
    else this.show(undefined);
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
    // The whole order is sent each time: only the last one counts.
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
    if (succeeded(answer)) return;
    tipFailure(answer);
    const known = await askGoods();
    if (known && !this.#unsaved) this.#set(known);
  };

  remove = (goodsInfoId: string): Promise<unknown> =>
    this.#then(async () => {
      const answer = await ask('POST /distributor-goods/delete', { body: { goodsInfoId } });
      if (!succeeded(answer)) return tipFailure(answer);
      this.#set(this.#goods.filter((one) => one.goodsInfoId !== goodsInfoId));
      tip('删除成功');
    });
}
