import type { PageRequest, PageResult } from '../../api/records/common';
import { tip } from '../../core/msg';
import { succeeded } from '../../core/request/answer';
import { Fetch } from '../../core/request/fetch';
import type { Footprint } from './constant';

export const footprintWebapi = {
  /** The newest first. */
  page: (page: PageRequest) =>
    Fetch<PageResult<Footprint>>('/customer/goodsfootmark/page', { method: 'POST', body: JSON.stringify(page) }),

  /** Tells the user what has come of it. */
  async deleteByIdList(footmarkIdList: string[]): Promise<boolean> {
    const isDone = await Fetch('/customer/goodsfootmark/delete-by-id-list', {
      method: 'DELETE',
      body: JSON.stringify({ footmarkIdList }),
    }).then(succeeded, () => false);
    tip(`删除${isDone ? '成功' : '失败'}`);
    return isDone;
  },
};
