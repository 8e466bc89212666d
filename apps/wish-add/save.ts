import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { WishRequest } from '~/api/records/help';
import { known, submitOnce } from '~/api/submitOnce';
import { msg } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { Alert } from '~/tykit/modal/alerts';

const tellSaved = (title: string) =>
  Alert({
    title,
    text: '心愿单将于10个工作日内进行审核，请耐心等待',
    fnText: '我知道了',
    fn: () => msg.emit('router: goToNext', { routeName: 'WishList' }),
  });

/** Changes an existing wish. Sending this twice does no harm. */
export async function change(id: Id, wish: WishRequest, saved: () => void): Promise<void> {
  const answer = await ask('PUT /wishlist/modify', { body: { ...wish, id } });
  if (!succeeded(answer)) return tipFailure(answer);
  saved();
  tellSaved('修改成功');
}

export const create = (wish: WishRequest, saved: () => void): Promise<void> =>
  submitOnce({
    what: ['wish', wish.wishGoodsName, wish.wishGoodsUrl],
    send: () => ask('POST /wishlist/add', { body: wish }),
    lookUp: () =>
      ask('POST /wishlist/page', { body: { wishGoodsName: wish.wishGoodsName.trim(), pageNum: 0, pageSize: 20 } }),
    find: ({ wishListVOPage }, isNew) =>
      known(wishListVOPage?.content).some((one) => one.wishGoodsUrl === wish.wishGoodsUrl && isNew(one.createTime)),
    place: '心愿单',
    route: { routeName: 'WishList' },
    done: () => {
      saved();
      tellSaved('创建成功');
    },
  });
