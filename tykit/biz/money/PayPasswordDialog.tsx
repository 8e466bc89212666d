import { useEffect, useRef, useState } from 'react';
import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { inTime } from '~/core/util/inTime';
import { KitModal } from '~/tykit/modal/KitModal';
import { passwordDigest } from '../account/passwordDigest';
import { readMistakes, TRIES } from './payPassword';

interface PayPasswordDialogProps {
  visible: boolean;
  onCancel: () => void;
  /** The password is right. It is handed on as the server wants it, never as it was typed. */
  onConfirmed: (digest: string) => void;
}

const WRONG = 'K010139';

const textFor = (mistakes: number) =>
  mistakes >= TRIES ? '账户已冻结，请30分钟后重试' : `密码错误，还有${TRIES - mistakes}次机会`;

/** Asks for the pay password. The server counts wrong ones, and locks it for a while after the third. */
export function PayPasswordDialog({ visible, onCancel, onConfirmed }: PayPasswordDialogProps) {
  const [mistakes, setMistakes] = useState(0);
  const [errorText, setErrorText] = useState('');
  /** The entry that is being checked: each one counts with the server, and none is used after the dialog was closed. */
  const checking = useRef<object | undefined>(undefined);
  useEffect(() => {
    checking.current = undefined;
    if (!visible) return;
    // A lock may have ended, or the password may have been set anew, since it was asked for the last time.
    void readMistakes().then((count) => {
      setMistakes(count);
      // Who looks up his password after a wrong one still reads how many tries are left.
      setErrorText((told) => (count >= TRIES || (told && count) ? textFor(count) : ''));
    });
  }, [visible]);

  const check = async (password: string) => {
    if (checking.current) return;
    const entry = {};
    checking.current = entry;
    // A lock ends while the dialog lies open, too.
    const isLocked = mistakes >= TRIES && (await readMistakes()) >= TRIES;
    if (checking.current !== entry) return;
    if (isLocked) {
      checking.current = undefined;
      return;
    }
    setErrorText('');
    const digest = passwordDigest(password);
    const answer = await ask('POST /checkCustomerPayPwd', { body: { payPassword: digest } });
    if (checking.current !== entry) return;
    if (succeeded(answer)) return onConfirmed(digest);
    if (answer.code !== WRONG) tipFailure(answer);
    const count = (await inTime(readMistakes())) ?? 0;
    if (checking.current !== entry) return;
    checking.current = undefined;
    setMistakes(count);
    if (count) setErrorText(textFor(count));
    else if (answer.code === WRONG) setErrorText('密码错误');
  };
  return (
    <KitModal
      type="password"
      visible={visible}
      title="输入支付密码"
      errorText={errorText}
      onCancel={onCancel}
      onOk={check}
      onForget={() => {
        onCancel();
        msg.emit('router: goToNext', { routeName: 'PayPassword', forget: true });
      }}
    />
  );
}
