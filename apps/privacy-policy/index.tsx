import { useCallback, useEffect, useState } from 'react';
import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import { AgreementPage } from '~/tykit/biz/account/AgreementPage';

/** What the mall does with what it knows about people. */
export default function PrivacyPolicy() {
  const [text, setText] = useState<string | undefined>('');
  const load = useCallback(async () => {
    const answer = await ask('GET /privacypolicy/queryPrivacyPolicy/0');
    setText(succeeded(answer) ? (answer.context.privacyPolicy ?? '') : undefined);
  }, []);
  useEffect(() => void load(), [load]);
  return (
    <AgreementPage
      title="隐私政策"
      html={text}
      onRetry={text === undefined ? load : undefined}
      onClose={() => msg.emit('router: back')}
    />
  );
}
