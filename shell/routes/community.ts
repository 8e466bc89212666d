/*
 * Adds the community group routes to the app-wide `RouteParams` and pairs each with a loader for
 * its page. The loaders are functions, so a page's module is imported only when its loader is
 * called.
 */
import type { RouteTable } from '../navigation/table';
import type { OrderTab } from './orders';

declare module '~/core/routes' {
  interface RouteParams {
    CommunityGroupCenter: object;
    CommunityGroupActivityList: object;
    CommunityGroupActivityDetail: { activityId: string; shareUserId?: string; activityType?: string };
    /**
     * Both parameters are optional, so the list can be opened without an activity or a chosen tab.
     */
    CommunityOrderList: { activityId?: string; tabKey?: OrderTab };
    /** Hands out goods against the buyer's pick-up code. */
    ScanCode: { orderId?: string };
  }
}

export const communityRoutes = {
  CommunityGroupCenter: () => import('~/src/pages/community/group-center'),
  CommunityGroupActivityList: () => import('~/src/pages/community/group-activity-list'),
  CommunityGroupActivityDetail: () => import('~/src/pages/community/group-activity-detail'),
  CommunityOrderList: () => import('~/src/pages/community/group-order-list'),
  ScanCode: () => import('~/src/pages/community/scan-code'),
} satisfies RouteTable;
