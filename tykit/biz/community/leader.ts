import type { ApiResponse } from '~/core/request/answer';

const NOT_LEADERS = ['K999999', 'K000014'];

/** Whether somebody can work as a leader, by the answer to "/communityLeader/detail". A failing request tells nothing. */
export const isLeader = ({ code }: ApiResponse): boolean => !NOT_LEADERS.includes(code);
