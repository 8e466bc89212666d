import { Linking, StyleSheet } from 'react-native';
import { tip } from '~/core/msg';
import { theme } from '~/core/theme';
import { Confirm } from '~/tykit/modal/alerts';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** A button that calls a store after a confirmation. */
export function ContactStore({ phone }: { phone?: string }) {
  const color = theme.getThemeColor();
  return (
    <Tap label="联系商家" onPress={() => ask(phone)} style={[styles.button, { borderColor: color }]}>
      <Text style={{ fontSize: 16, color }}>联系商家</Text>
    </Tap>
  );
}

function ask(phone?: string): void {
  if (!phone) return tip('商家未留联系电话');
  Confirm({ text: `拨打电话: ${phone}`, cancelText: '取消', okText: '确认', okFn: () => void call(`tel:${phone}`) });
}

async function call(address: string): Promise<void> {
  if (!(await Linking.canOpenURL(address).catch(() => false))) return tip(`Can't handle url: ${address}`);
  // iOS also reports a failure when the user cancels the call.
  await Linking.openURL(address).catch(() => undefined);
}

const styles = StyleSheet.create({
  button: {
    height: 45,
    marginHorizontal: 15,
    marginVertical: 30,
    borderRadius: 23,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
