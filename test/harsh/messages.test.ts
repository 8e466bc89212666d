import { messagesRoutes } from '~/shell/routes/messages';
import { standAll } from './standAll';

standAll(messagesRoutes, { PushList: () => ({ messageType: 0 }) });
