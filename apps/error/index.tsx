import { msg } from '~/core/msg';
import { FallbackPage } from '~/tykit/page/FallbackPage';

/** Shown for an address that leads to no screen. */
export default function PageMissing() {
  return (
    <FallbackPage
      title="页面不见了"
      picture="lost"
      message="啊哦，页面不见了"
      button="去首页"
      onPress={() => msg.emit('router: goToNext', { routeName: 'Main' })}
    />
  );
}
