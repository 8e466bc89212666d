import { useEffect, useEffectEvent } from 'react';
import { msg } from '../../core/msg';
import { Relax } from '../../core/state/store';
import { toDate } from '../../core/util/date';
import { GoodsDetailCountDown } from '../../tykit/biz/goods/detail/GoodsDetailCountDown';
import { SaleStrip } from '../../tykit/biz/goods/detail/SaleStrip';
import { countDownTo, secondsUntil } from '../../tykit/countdown/countSeconds';
import { useIsInFront } from '../../tykit/page/useIsInFront';
import type { GrouponGoodsDetailStore } from './store';

/** In the last minute nobody can fill a group any more. */
const LAST_MINUTE = 59;

/** How many make a group, and until when one can be opened. */
export const GrouponGroupCard = Relax<GrouponGoodsDetailStore>()(
  { grouponDetails: 'grouponDetails' },
  ({ relaxProps: { grouponDetails } }) => {
    const { grouponNum = 0, alreadyGrouponNum = 0, endTime } = grouponDetails.grouponActivity ?? {};
    const isInFront = useIsInFront();
    const leave = useEffectEvent(() => isInFront && msg.emit('router: goToNext', { routeName: 'Main' }));
    useEffect(() => {
      if (secondsUntil(endTime) <= LAST_MINUTE || !endTime) return;
      return countDownTo(toDate(endTime).getTime() - LAST_MINUTE * 1_000, (left) => left || leave());
    }, [endTime]);
    if (!grouponNum) return null;
    return (
      <SaleStrip
        title={`${grouponNum}人团`}
        caption="距离开团结束"
        countDown={<GoodsDetailCountDown squareStyle showTimeDays until={endTime} />}
        note={`${alreadyGrouponNum}人已拼团`}
      />
    );
  },
);
