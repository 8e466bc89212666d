import { msg, tip } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { toDate } from '~/core/util/date';
import { GoodsDetailCountDown } from '~/tykit/biz/goods/detail/GoodsDetailCountDown';
import { SaleStrip } from '~/tykit/biz/goods/detail/SaleStrip';
import { useMoment } from '~/tykit/countdown/useMoment';
import { useIsInFront } from '~/tykit/page/useIsInFront';
import type { GrouponGoodsDetailStore } from './store';

/** In the last minute, a new group could hardly be filled any more. */
const LAST_MINUTE = 59_000;

/** The size of a group, and the end of the activity. */
export const GrouponGroupCard = Relax<GrouponGoodsDetailStore>()(
  ['grouponDetails'],
  ({ relaxProps: { grouponDetails } }) => {
    const { grouponNum = 0, alreadyGrouponNum = 0, endTime } = grouponDetails.grouponActivity ?? {};
    const isInFront = useIsInFront();
    useMoment(endTime && toDate(endTime).getTime() - LAST_MINUTE, () => {
      if (!isInFront) return;
      tip('拼团活动即将结束，去看看其他商品吧');
      msg.emit('router: goToNext', { routeName: 'Main' });
    });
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
