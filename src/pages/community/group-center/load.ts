import { ask } from '~/api/ask';
import type { CommunityLeaderVO } from '~/api/records/community';
import type { CommunityLeaderStatisticsVO } from '~/api/records/unconfirmed';
import { config } from '~/core/config';
import { partOf, succeeded, tipFailure } from '~/core/request/answer';
import { isLeader } from '~/tykit/biz/community/leader';
import type { Found } from '~/tykit/biz/reselling/useCentre';

interface Centre {
  /** The customer is a leader. */
  isOpen: boolean;
  leader: CommunityLeaderVO;
  figures: CommunityLeaderStatisticsVO;
}

export async function loadCentre(): Promise<Found<Centre>> {
  const statistics = ask('GET /communityLeader/statistics');
  const detail = await ask('GET /communityLeader/detail');
  if (!isLeader(detail)) {
    tipFailure(detail);
    return { answer: { code: config.SUCCESS_CODE }, parts: [{ isOpen: false }] };
  }
  if (!succeeded(detail)) return { answer: detail, parts: [] };
  return {
    answer: detail,
    // Report failed figures only to leaders: other customers were told the reason above.
    parts: [{ isOpen: true, leader: detail.context }, partOf(statistics, (figures) => ({ figures }), tipFailure)],
  };
}
