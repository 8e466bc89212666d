import { helpRoutes } from '~/shell/routes/help';
import { standAll } from './standAll';

standAll(helpRoutes, {
  HelpDetail: () => ({ id: 7 }),
  WishDetail: () => ({ wishIdNo: 3 }),
  OnlineService: () => ({ aliChatUrl: 'https://chat.example/' }),
});
