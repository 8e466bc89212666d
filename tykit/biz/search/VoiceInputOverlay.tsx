import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import { msg, tip } from '~/core/msg';
import { noop } from '~/core/noop';
import { succeeded, tipFailure } from '~/core/request/answer';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { theme } from '~/core/theme';
import { device } from '~/platform/device';
import { speech } from '~/platform/speech';
import { withPermission } from '~/tykit/device/permission';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Layer } from '~/tykit/modal/Layer';
import { Spinner } from '~/tykit/page/Loading';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

const needs = [{ permission: 'audio', refused: '暂时无法获取到麦克风权限' }] as const;

/** The token of the speech service: the one stored by the search screen, or a new one. */
async function serviceToken(): Promise<string | undefined> {
  const token = await storage.get(cache.ALIYUN_TOKEN);
  if (token) return token;
  const answer = await ask('POST /alibaba/api/getToken');
  if (!succeeded(answer)) tipFailure(answer);
  return succeeded(answer) ? (answer.context.token ?? '') : undefined;
}

/** Voice input for a search. The recognised text is sent to the search screen. */
export function VoiceInputOverlay() {
  const [isListening, setListening] = useState(false);
  const [text, setText] = useState('');
  const [isSilent, setSilent] = useState(false);
  const stop = useRef<() => void>(undefined);
  const spoken = useRef('');
  /** Counts the closings, so that a token that comes after one doesn't start the recording. */
  const closings = useRef(0);

  const close = () => {
    closings.current += 1;
    stop.current?.();
    stop.current = undefined;
    setListening(false);
  };
  const finish = () => {
    close();
    if (spoken.current) msg.emit('speechSearch', spoken.current);
  };
  const listen = async () => {
    const before = closings.current;
    const token = await serviceToken();
    if (before !== closings.current || token === undefined) return;
    if (!token) return tip('功能不可用');
    spoken.current = '';
    setText('');
    setSilent(false);
    setListening(true);
    stop.current?.();
    stop.current = speech.listen(token, {
      onText: (heard) => {
        spoken.current = heard;
        setText(heard);
      },
      onEnd: (isRefused) => {
        if (spoken.current) return finish();
        if (!isRefused) return setSilent(true);
        close();
        tip(needs[0].refused);
      },
    });
  };
  const toggle = useEffectEvent((isVisible: boolean) => {
    if (!isVisible) close();
    else if (!speech.isAvailable) tip('功能不可用');
    else void withPermission('audio', needs, () => void listen()).catch(noop);
  });
  useEffect(() => msg.on('voice-input:visible', (isVisible) => toggle(isVisible)), []);

  if (!isListening) return null;
  return (
    <Layer title="语音搜索" onBack={close} style={styles.mask}>
      <View style={styles.hints}>
        <Text style={[styles.hint, { fontSize: 18 }]}>{isSilent ? '没有听清' : '请说出您要找的商品'}</Text>
        <Text style={[styles.hint, { fontSize: 16 }]}>
          {isSilent ? '点一下麦克风再试一次' : '说完后会自动开始搜索'}
        </Text>
        <Text style={styles.heard}>{text}</Text>
      </View>
      <Tap label={isSilent ? '再说一次' : '正在聆听'} disabled={!isSilent} onPress={listen} style={styles.indicator}>
        {isSilent ? <Icon name="voice" size={28} color={theme.getThemeColor()} /> : <Spinner size={32} />}
      </Tap>
      <Wave />
      <View style={styles.bar}>
        <Tap label="取消" reach={12} onPress={close}>
          <Text>取消</Text>
        </Tap>
        <Tap label="完成" reach={12} onPress={finish}>
          <Text style={{ color: theme.getThemeColor() }}>完成</Text>
        </Tap>
      </View>
    </Layer>
  );
}

const BARS = [10, 18, 30, 14, 24, 43, 34, 20, 38, 26, 12, 22, 32, 16, 10];

function Wave() {
  return (
    <View style={styles.wave}>
      {BARS.map((height, at) => (
        <View key={at} style={{ width: 4, height, borderRadius: 2, backgroundColor: `${theme.getThemeColor()}66` }} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  mask: { zIndex: 600, alignItems: 'center', backgroundColor: 'rgba(255, 255, 255, 0.97)' },
  hints: { flex: 1, width: '80%', paddingTop: '55%', alignItems: 'center' },
  hint: { marginBottom: 8, color: 'rgba(102, 102, 102, 0.8)' },
  heard: { marginTop: 24, fontSize: 18, textAlign: 'center' },
  indicator: {
    width: 56,
    height: 56,
    borderRadius: 28,
    backgroundColor: look.muted,
    alignItems: 'center',
    justifyContent: 'center',
  },
  wave: {
    width: 144,
    height: 43,
    marginVertical: 32,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  bar: {
    alignSelf: 'stretch',
    height: 40,
    marginBottom: device.insets.bottom,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: '#cfd4db',
  },
});
