import { useEffect, useState } from 'react';
import type { Events } from '~/core/events';
import { msg } from '~/core/msg';
import { device } from '~/platform/device';
import { Layer } from '~/tykit/modal/Layer';
import { Text } from '~/tykit/Text';
import { Explanation } from './Explanation';
import { PERMISSIONSTYPES } from './permissions';

type Asked = Events['permission-modal:visible'];

/** On Android, says why the app wants a permission before the system asks for it. */
export function PermissionModal() {
  const [request, setRequest] = useState<Asked>();
  const [agreed, setAgreed] = useState<Asked['callback']>();
  useEffect(
    () => msg.on('permission-modal:visible', (next) => (next.hasAuth ? next.callback?.() : setRequest(next))),
    [],
  );
  // Called only once this dialog is closed, so that it can't cover what the callback opens.
  useEffect(() => {
    if (!agreed) return;
    setAgreed(undefined);
    agreed();
  }, [agreed]);

  const close = () => setRequest(undefined);
  if (!request || !device.isAndroid) return null;
  const agree = () => {
    close();
    setAgreed(() => request.callback);
  };
  return (
    <Layer title="温馨提示" onBack={close}>
      <Explanation refuse={close} agree={agree} agreeText="确定">
        <Text style={{ lineHeight: 22 }}>{PERMISSIONSTYPES[request.type]}</Text>
      </Explanation>
    </Layer>
  );
}
