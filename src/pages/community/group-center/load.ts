import { ask } from '~/api/ask';
import type { CommunityLeaderVO } from '~/api/records/community';
import type { CommunityLeaderStatisticsVO } from '~/api/records/unconfirmed';
import { config } from '~/core/config';
import { succeeded, tipFailure } from '~/core/request/answer';
import { isLeader } from '~/tykit/biz/community/leader';
import type { Found } from '~/tykit/biz/reselling/useCentre';

interface Centre {
  /** Whoever looks at it leads neighbours. */
  isOpen: boolean;
  leader: CommunityLeaderVO;
  figures: CommunityLeaderStatisticsVO;
}

export async function loadCentre(): Promise<Found<Centre>> {
  const [detail, statistics] = await Promise.all([
    ask('GET /communityLeader/detail'),
    ask('GET /communityLeader/statistics'),
  ]);
  if (!isLeader(detail)) {
    tipFailure(detail);
    return { answer: { code: config.SUCCESS_CODE }, found: { isOpen: false } };
  }
  if (!succeeded(detail)) return { answer: detail, found: {} };
  if (!succeeded(statistics)) tipFailure(statistics);
  const found = { isOpen: true, leader: detail.context };
  return { answer: detail, found: { ...found, ...(succeeded(statistics) && { figures: statistics.context }) } };
}
