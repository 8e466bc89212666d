import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { TradeVO } from '~/api/records/trade';
import { msg, tip } from '~/core/msg';
import { isDecided, succeeded, tipFailure } from '~/core/request/answer';
import { pause } from '~/core/util/pause';
import { writeOff } from '~/tykit/biz/orders/operations';
import { useOpened } from '~/tykit/modal/useOpened';
import { Header } from '~/tykit/page/Header';
import { useReturn } from '~/tykit/page/onReturn';
import { ScanCodeCamera } from './ScanCodeCamera';
import { ScanCodeInput } from './ScanCodeInput';
import { ScanCodePart } from './ScanCodePart';

const lookUp = (code: string) => ask('GET /community/trade/pickup/details/:code', { code });

/** A community leader hands out goods for a buyer's pick-up code, scanned or typed. */
export default function ScanCode() {
  const [isTyping, setTyping] = useState(false);
  const [code, setCode] = useState('');
  /** The order on the screen, with the code that found it. Text typed meanwhile doesn't change either. */
  const [opened, show] = useOpened<{ code: string; order: Partial<TradeVO> }>();

  const take = (scanned: string) => {
    setCode(scanned);
    setTyping(true);
  };
  const checkCode = async () => {
    const wanted = code.trim();
    if (!wanted) return tip('请输入核销码');
    const answer = await lookUp(wanted);
    if (!succeeded(answer)) return tipFailure(answer);
    show({ code: wanted, order: answer.context });
  };
  // Another phone may have handed out or cancelled the order meanwhile.
  useReturn(async () => {
    const answer = opened && (await lookUp(opened.of.code));
    if (!answer || succeeded(answer) || !isDecided(answer)) return;
    tipFailure(answer);
    opened.close();
  });
  const submitCode = async () => {
    if (!opened) return;
    const done = async () => {
      tip('核销成功');
      await pause(1_000);
      opened.close();
      msg.emit('router: back');
    };
    await writeOff(opened.of.order.id ?? opened.of.code, done, opened.of.code);
  };
  return (
    <View style={styles.page}>
      {isTyping ? (
        <ScanCodeInput code={code} onChange={setCode} onCheck={checkCode} onScan={() => setTyping(false)} />
      ) : (
        <ScanCodeCamera onRead={take} onType={() => setTyping(true)} />
      )}
      <Header title="核销" colors={['transparent', 'transparent']} imgStyle={{}} style={styles.header} />
      {opened && <ScanCodePart order={opened.of.order} onClose={opened.close} onSubmit={submitCode} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#000' },
  header: { position: 'absolute', top: 0, left: 0, right: 0 },
});
