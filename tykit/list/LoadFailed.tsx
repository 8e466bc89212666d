import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { type ApiResponse, mayBeDone, networkTips, reasonOf } from '~/core/request/answer';
import { theme } from '~/core/theme';
import { look } from '../look';
import { Picture } from '../Picture';
import { Tap } from '../Tap';
import { Text } from '../Text';

interface LoadFailedProps {
  onRetry: () => void;
  /** The failed answer, which tells the reason. Undefined where no request was sent. */
  answer: ApiResponse | undefined;
}

/** Shown in place of content that failed to load. After a new login the content loads again by itself. */
export function LoadFailed({ onRetry, answer }: LoadFailedProps) {
  const color = theme.getThemeColor();
  const isLost = !answer || mayBeDone(answer);
  const reason = (answer && reasonOf(answer)) ?? (isLost ? '网络不给力，没有加载成功' : '没有加载成功');
  useEffect(() => msg.on('router: inFront', ({ isAnother }) => isAnother && onRetry()), [onRetry]);
  const retry = () => {
    msg.emit('app:retry');
    onRetry();
  };
  // Hide a tip with the same text, which would lie over the button.
  useEffect(() => msg.emit('app:tipOver', { texts: networkTips }), []);
  return (
    <View style={styles.body}>
      <Picture of="failed" />
      <Text style={styles.text}>{reason}</Text>
      <Tap label="刷新重试" reach={4} onPress={retry} style={[styles.button, { borderColor: color }]}>
        <Text style={{ color }}>刷新重试</Text>
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  body: { alignItems: 'center', paddingVertical: 48 },
  text: { marginVertical: 12, marginHorizontal: 40, color: look.soft, textAlign: 'center' },
  button: { height: 32, paddingHorizontal: 20, borderRadius: 16, borderWidth: 1, justifyContent: 'center' },
});
