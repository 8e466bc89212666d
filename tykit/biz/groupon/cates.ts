import { useCallback, useEffect, useState } from 'react';
import { ask } from '~/api/ask';
import type { GrouponCateListResponse } from '~/api/records/promotions';
import { succeeded } from '~/core/request/answer';

export type GrouponCateVO = NonNullable<GrouponCateListResponse['grouponCateVOList']>[number];

const ALL: GrouponCateVO = { grouponCateId: '-1', grouponCateName: '全部', defaultCate: 0 };
const NO_CATES = [ALL];

/** The request parameters for a category. The mall's own selection is requested by `sticky` instead of an id. */
export function cateParams({ grouponCateId, defaultCate }: GrouponCateVO) {
  if (grouponCateId === ALL.grouponCateId) return {};
  const sticky = defaultCate === 1;
  return { grouponCateId: sticky ? '' : grouponCateId, goodsName: '', sticky };
}

/** The categories of group-buying goods, and the chosen one. If loading fails, the old categories stay. */
export function useCates() {
  const [cates, setCates] = useState<readonly GrouponCateVO[]>(NO_CATES);
  const [chosen, choose] = useState(ALL.grouponCateId);
  const load = useCallback(async () => {
    const answer = await ask('GET /groupon/cate/list');
    if (succeeded(answer)) setCates([ALL, ...(answer.context.grouponCateVOList ?? [])]);
  }, []);
  useEffect(() => void load(), [load]);
  const active = Math.max(
    0,
    cates.findIndex(({ grouponCateId }) => grouponCateId === chosen),
  );
  return {
    load,
    params: cateParams(cates[active] ?? ALL),
    /** Props for the row of tabs. */
    tabs: {
      tabs: cates.map(({ grouponCateName = '' }) => grouponCateName),
      active,
      onChange: (at: number) => choose(cates[at]?.grouponCateId ?? ALL.grouponCateId),
    },
  };
}
