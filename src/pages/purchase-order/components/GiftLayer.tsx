import { useState } from 'react';
import { BottomPanel } from '~/tykit/modal/BottomPanel';
import { closeLayer, onReceiveGiftConfirmClick } from '../actions/layers';
import { cartMain } from '../constant';
import type { GiftChoice } from '../rules/gifts';
import { getVal } from '../rules/levels';
import { ConfirmBar } from './ConfirmBar';
import { GiftChoiceList } from './GiftChoiceList';

/** The gifts of a group's promotion. They can be chosen once the goods reach a level. */
export function GiftLayer({ groupKey, giftText }: { groupKey: string; giftText: string }) {
  const { stores, lines, paid, giftInfosObj, marketingTextObj } = cartMain.use();
  const group = stores.flatMap(({ goodsGroupList }) => goodsGroupList).find(({ key }) => key === groupKey);
  const promotion = group?.marketingInfo;
  const marketingId = String(promotion?.marketingId);
  /** Stored in the cart with "确定". */
  const [choice, setChoice] = useState<GiftChoice | undefined>(giftInfosObj[marketingId]);
  if (!group || !promotion) return null;
  const reached = marketingTextObj[groupKey]?.rule;
  const ticked = group.goodsInfoIds.flatMap((id) => (id in paid && lines[id] ? lines[id] : []));
  const confirm = () => {
    if (choice) onReceiveGiftConfirmClick(marketingId, { ...choice, reachedLevelId: reached?.giftLevelId });
    else closeLayer();
  };
  return (
    <BottomPanel
      title={giftText}
      onClose={closeLayer}
      footer={reached && <ConfirmBar count={choice?.selectedGiftDetailIdList.length ?? 0} onConfirm={confirm} />}
    >
      <GiftChoiceList
        levels={promotion.marketingRules}
        goodsValue={getVal(promotion, ticked)}
        choice={choice}
        onChoose={reached && setChoice}
      />
    </BottomPanel>
  );
}
