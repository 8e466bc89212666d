import { useEffect, useState } from 'react';
import { ask } from '~/api/ask';
import { msg, tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { inTime } from '~/core/util/inTime';
import { Runs } from '~/core/util/runs';
import { AccessibilityLabel } from '~/tykit/constants';
import { KitModal } from '~/tykit/modal/KitModal';
import { passwordDigest } from '../account/passwordDigest';
import { readMistakes, TRIES } from './payPassword';

interface PayPasswordDialogProps {
  visible: boolean;
  confirmText?: string;
  /** The request that needs the password is running, with the dialog still open. */
  isBusy?: boolean;
  onCancel: () => void;
  /**
   * Called with the digest of a correct password, as the server expects it; the typed password is never passed on. A
   * dialog that stays open can be confirmed again.
   */
  onConfirmed: (digest: string) => void;
}

const WRONG = 'K010139';
const LOCKED = '账户已冻结，请30分钟后重试';

function textFor(mistakes: number): string {
  if (mistakes >= TRIES) return LOCKED;
  return mistakes ? `密码错误，还有${TRIES - mistakes}次机会` : '';
}

/** Asks for the pay password. The server counts wrong entries, and locks the password for a while after the third. */
export function PayPasswordDialog({ visible, onCancel, onConfirmed, ...dialog }: PayPasswordDialogProps) {
  const [errorText, setErrorText] = useState('');
  /** Each opening, closing and entry begins a run, so that late answers are dropped. */
  const [runs] = useState(() => new Runs());
  useEffect(() => {
    const isOver = runs.begin();
    if (!visible) return;
    // Since the last opening the lock may have ended, or the password may have been reset.
    void readMistakes().then((count) => isOver() || setErrorText(textFor(count)));
  }, [visible, runs]);

  const check = async (password: string) => {
    const isOver = runs.begin();
    // The lock may also have ended while the dialog was open.
    const isLocked = errorText === LOCKED && (await readMistakes(true)) >= TRIES;
    if (isOver()) return;
    if (isLocked) return tip(LOCKED);
    setErrorText('');
    const digest = passwordDigest(password);
    const answer = await ask('POST /checkCustomerPayPwd', { body: { payPassword: digest } });
    if (isOver()) return;
    if (succeeded(answer)) return onConfirmed(digest);
    if (answer.code !== WRONG) tipFailure(answer);
    const count = (await inTime(readMistakes(true))) ?? 0;
    if (isOver()) return;
    setErrorText(textFor(count) || (answer.code === WRONG ? '密码错误' : ''));
  };
  return (
    <KitModal
      {...dialog}
      type="password"
      id={AccessibilityLabel.PAY.BALANCE}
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
