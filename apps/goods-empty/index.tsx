import { msg } from '~/core/msg';
import { FallbackPage } from '~/tykit/page/FallbackPage';

/** Shown for goods that are no longer sold. */
export default function GoodsMissing() {
  return (
    <FallbackPage
      picture="goods"
      message="该商品不存在，或是已经失效了哦"
      button="去首页"
      onPress={() => msg.emit('router: goToNext', { routeName: 'Main' })}
    />
  );
}
