import type { Id } from '~/api/records/common';
import type { PointsGoodsVO } from '~/api/records/membership';
import { isSameId } from '~/core/util/sameId';
import * as specs from '../retail/model';
import type { SpuContext } from '../spu/spuContext';
import { returnCartStockFlag } from '../spu/stock';

/** Goods that are given for points: some of the SKUs have a points goods record. */
export interface PointsContext extends SpuContext {
  /** The points goods record that the page shows. */
  pointsGoodsId?: Id | null;
  pointsGoodsList?: readonly PointsGoodsVO[];
}

export type CountedPointsGoods = PointsGoodsVO & { num: number };

export interface PointsModel {
  choice: specs.SpecChooseModel;
  pointsGoodsList: readonly CountedPointsGoods[];
  /** The points goods record of the chosen SKU; absent while the choice is incomplete. */
  pointsGoods?: CountedPointsGoods;
  /** The points goods record with which the chooser was opened. */
  openedId?: Id | null;
}

function withPointsGoods(model: PointsModel): PointsModel {
  const { choice, pointsGoodsList, openedId } = model;
  const offers = pointsGoodsList.filter(({ goodsInfoId }) => isSameId(goodsInfoId, choice.goodsInfo?.goodsInfoId));
  const opened = offers.find(({ pointsGoodsId }) => isSameId(pointsGoodsId, openedId));
  return { ...model, pointsGoods: choice.goodsInfo && (opened ?? offers[0]) };
}

export const createImmutableData = (context: PointsContext, before?: PointsModel): PointsModel =>
  withPointsGoods({
    choice: specs.chooseAgain(specs.calculateSpeInfo(specs.createImmutableData(context)), before?.choice),
    pointsGoodsList: (context.pointsGoodsList ?? []).map((offer) => {
      const { num = 1 } =
        before?.pointsGoodsList.find((other) => isSameId(other.pointsGoodsId, offer.pointsGoodsId)) ?? {};
      return { ...offer, num: returnCartStockFlag(offer.stock) ? 0 : Math.min(Math.max(1, num), Number(offer.stock)) };
    }),
    openedId: context.pointsGoodsId,
  });

/** Null removes the choice. */
export const changeSpecDetail = (model: PointsModel, value: Id | null, specIndex: number): PointsModel =>
  withPointsGoods({ ...model, choice: specs.changeSpecDetail(model.choice, value, specIndex) });

export const changeNum = (model: PointsModel, num: number): PointsModel =>
  withPointsGoods({
    ...model,
    pointsGoodsList: model.pointsGoodsList.map((one) => (one === model.pointsGoods ? { ...one, num } : one)),
  });
