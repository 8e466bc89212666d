import { known } from '~/sandbox/goods/known';
import { pagesRoutes } from '~/shell/routes/pages';
import { world } from '../world';
import { standAll } from './standAll';

const page = () => ({ url: 'https://partner.example/page' });

standAll(pagesRoutes, {
  PageLink: () => ({ pageType: 'topic', pageCode: 'spring' }),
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
