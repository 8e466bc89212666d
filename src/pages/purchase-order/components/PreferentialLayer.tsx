import { useState } from 'react';
import type { MarketingLevelVO, PreferentialDetailVO } from '~/api/records/cart';
import { tip } from '~/core/msg';
import { Price } from '~/tykit/biz/price/Price';
import { getLinePrice } from '~/tykit/biz/price/prices';
import { BottomPanel } from '~/tykit/modal/BottomPanel';
import { closeLayer, submitPreferentialGoodsItem } from '../actions/layers';
import { cartMain } from '../constant';
import { chooseOffer, isUnlocked, partsOf } from '../rules/exchange';
import { ConfirmBar } from './ConfirmBar';
import { LevelCard } from './LevelCard';
import { OfferedGoods } from './OfferedGoods';

/** Goods that an exchange purchase offers at special prices. */
export function PreferentialLayer({ marketingId }: { marketingId: string }) {
  const levels = cartMain.use((state) => state.preferentialDetailObj[marketingId]) ?? [];
  const total = cartMain.use((state) => state.preferentialMarketTotalObj[marketingId]);
  const offerIds = cartMain.use((state) => state.checkedPreferentialIdList);
  /** Stored in the cart with "确定". */
  const [chosen, setChosen] = useState(() => offerIds.filter((id) => partsOf(id).marketingId === marketingId));
  const isChosen = (goodsInfoId: string) => chosen.some((id) => partsOf(id).goodsInfoId === goodsInfoId);
  return (
    <BottomPanel
      title="换购商品"
      onClose={closeLayer}
      footer={<ConfirmBar count={chosen.length} onConfirm={() => submitPreferentialGoodsItem(marketingId, chosen)} />}
    >
      {levels.map((level) => (
        <Level
          key={level.preferentialLevelId}
          level={level}
          isOpen={isUnlocked(level, total)}
          isChosen={isChosen}
          onChoose={(goodsInfoId) => setChosen(chooseOffer(marketingId, level, goodsInfoId, chosen))}
        />
      ))}
    </BottomPanel>
  );
}

interface LevelProps {
  level: MarketingLevelVO;
  /** The ticked goods reach the level. */
  isOpen: boolean;
  isChosen: (goodsInfoId: string) => boolean;
  onChoose: (goodsInfoId: string) => void;
}

function Level({ level, isOpen, isChosen, onChoose }: LevelProps) {
  const offerOf = ({ goodsInfoId, goodsInfoVO, preferentialAmount = 0 }: PreferentialDetailVO) => {
    if (!goodsInfoVO) return null;
    const { goodsStatus, marketPrice, linePrice } = goodsInfoVO;
    const disable = !isOpen || Boolean(Number(goodsStatus));
    const choose = () => {
      if (!isOpen) tip('未满足当前换购条件');
      else if (!disable) onChoose(goodsInfoId);
    };
    return (
      <OfferedGoods
        key={goodsInfoId}
        goods={goodsInfoVO}
        check={{ checked: isChosen(goodsInfoId), disable, onCheck: choose }}
      >
        <Price
          isPreferential
          price={preferentialAmount}
          linePrice={getLinePrice(preferentialAmount, marketPrice, linePrice)}
        />
      </OfferedGoods>
    );
  };
  return (
    <LevelCard level={level} offer="可享受以下商品换购，可选" isAll={level.preferentialType === 0}>
      {level.preferentialDetailList?.map(offerOf)}
    </LevelCard>
  );
}
