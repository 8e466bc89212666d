import { useCallback, useEffect, useState } from 'react';
import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import { AgreementPage } from '~/tykit/biz/account/AgreementPage';

/** What whoever closes his account agrees to. */
export default function CancellationAgreement() {
  const [text, setText] = useState<string | undefined>('');
  const load = useCallback(async () => {
    const answer = await ask('GET /system/baseConfig');
    setText(succeeded(answer) ? answer.context.cancellationContent || '暂无协议' : undefined);
  }, []);
  useEffect(() => void load(), [load]);
  return (
    <AgreementPage
      title="用户注销协议"
      html={text}
      onRetry={text === undefined ? load : undefined}
      onClose={() => msg.emit('router: back')}
    />
  );
}
