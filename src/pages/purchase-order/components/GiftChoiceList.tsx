import type { MarketingLevelVO } from '~/api/records/cart';
import { tip } from '~/core/msg';
import { Price } from '~/tykit/biz/price/Price';
import { chooseGift, type GiftChoice, isAll } from '../rules/gifts';
import { thresholdOf } from '../rules/levels';
import { LevelCard } from './LevelCard';
import { OfferedGoods } from './OfferedGoods';

interface GiftChoiceListProps {
  levels: readonly MarketingLevelVO[];
  /** Called with the new choice. Without it the gifts can only be looked at. */
  onChoose?: (choice: GiftChoice) => void;
  choice?: GiftChoice;
  /** The value of the goods, in yuan or pieces. Gifts of higher levels can't be chosen. */
  goodsValue?: number;
  staysOpen?: boolean;
}

/** The gifts of a promotion, by level. */
export function GiftChoiceList({ levels, onChoose, choice, goodsValue = 0, staysOpen }: GiftChoiceListProps) {
  return levels.map((level) => {
    const disable = goodsValue < thresholdOf(level);
    return (
      <LevelCard key={level.giftLevelId} level={level} offer="可获以下赠品，可选" isAll={isAll(level)}>
        {level.fullGiftDetailList?.map(({ giftDetailId, goodsInfo, productNum }) => {
          if (!goodsInfo?.goodsInfoId) return null;
          const choose = () => {
            if (disable) return;
            const next = chooseGift(level, giftDetailId, choice);
            if (next) onChoose?.(next);
            else tip('只可参加1个满赠活动哦');
          };
          const checked = (choice?.selectedGiftDetailIdList ?? []).map(String).includes(String(giftDetailId));
          return (
            <OfferedGoods
              key={giftDetailId}
              goods={goodsInfo}
              count={productNum || 1}
              check={onChoose && { checked, disable, onCheck: choose }}
              staysOpen={staysOpen}
            >
              <Price price={0} buyPoint={goodsInfo.buyPoint} />
            </OfferedGoods>
          );
        })}
      </LevelCard>
    );
  });
}
