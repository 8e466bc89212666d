import { msg } from '~/core/msg';
import { FallbackPage } from '~/tykit/page/FallbackPage';

/** Shown without a connection. The button returns to the last screen and loads it again. */
export default function NetBreak() {
  const retry = () => {
    msg.emit('router: back');
    msg.emit('router: refresh');
  };
  return (
    <FallbackPage
      title="网络故障"
      picture="failed"
      message="啊哦，网络不给力，请重新再试"
      button="刷新重试"
      onPress={retry}
    />
  );
}
