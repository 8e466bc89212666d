import * as Clipboard from 'expo-clipboard';
import { Linking } from 'react-native';
import { tip } from '~/core/msg';

/**
 * Calls the number at the start of a text; Chinese words after it are dropped. If the device can't call, the number is
 * copied and the text of `failed` is shown.
 */
export async function dial(text: string, failed = (_address: string) => '设备不支持拨号，号码已复制'): Promise<void> {
  const number = (text.split(/[\u4E00-\u9FA5]/)[0] ?? '').trim();
  const address = `tel:${number}`;
  if (await Linking.canOpenURL(address).catch(() => false)) {
    // iOS also reports a failure when the user cancels the call.
    await Linking.openURL(address).catch(() => undefined);
    return;
  }
  await Clipboard.setStringAsync(number);
  tip(failed(address));
}
