import { known } from '../../sandbox/goods/known';
import { messagesRoutes } from '../../shell/routes/messages';
import { world } from '../world';
import { standAll } from './standAll';

const page = () => ({ url: 'https://partner.example/page' });

standAll(messagesRoutes, {
  HelpDetail: () => ({ id: 7 }),
  WishDetail: () => ({ wishIdNo: 3 }),
  PushList: () => ({ messageType: 0 }),
  PageLink: () => ({ pageType: 'topic', pageCode: 'spring' }),
  OnlineService: () => ({ aliChatUrl: 'https://chat.example/' }),
  LogisticLink: () => {
    const tid = String(world.sandbox.control('place an order', { skuId: known.outsideSource }));
    for (const step of ['pay', 'ship']) world.sandbox.control(`${step} an order`, { tid });
    return { outOrderId: `J${tid.slice(1)}` };
  },
  ArLink: page,
  CustomLink: () => ({ title: '评价列表', ...page() }),
  DgssOrder: () => ({ type: 1 }),
  MovieBuy: page,
  MovieRecord: page,
});
