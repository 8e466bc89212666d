import type { ApiResponse } from '~/core/request/answer';

const NOT_LEADERS = ['K999999', 'K000014'];

/**
 * Whether the user is a community leader, by the answer to "/communityLeader/detail". Only two codes mean no; any other
 * failure proves nothing.
 */
export const isLeader = ({ code }: ApiResponse): boolean => !NOT_LEADERS.includes(code);
