import { communityRoutes } from '~/shell/routes/community';
import { standAll } from './standAll';

standAll(communityRoutes, { CommunityGroupActivityDetail: () => ({ activityId: 'ca1' }) });
