import type { ApiResponse } from '~/core/request/answer';

const NOT_LEADERS = ['K999999', 'K000014'];

/** Whether the user is a community leader. Only two codes of "/communityLeader/detail" mean no, others say nothing. */
export const isLeader = ({ code }: ApiResponse): boolean => !NOT_LEADERS.includes(code);
