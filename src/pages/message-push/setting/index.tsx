import { ask } from '~/api/ask';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { PushSettingBody } from './PushSettingBody';

/** Settings for push messages. */
export default function PushSetting() {
  return (
    <LoadedPage title="消息推送设置" load={() => ask('GET /umengConfig/getConfigDetail')}>
      {({ pushCustomerEnableVO }) => <PushSettingBody saved={pushCustomerEnableVO ?? NONE} />}
    </LoadedPage>
  );
}

const NONE = {};
