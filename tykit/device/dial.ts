import * as Clipboard from 'expo-clipboard';
import { Linking } from 'react-native';
import { tip } from '~/core/msg';

/** Calls the number that a text begins with; Chinese words after it are dropped. `failed` is said where that can't be done. */
export async function dial(text: string, failed = (_address: string) => '设备不支持拨号，号码已复制'): Promise<void> {
  const number = (text.split(/[\u4E00-\u9FA5]/)[0] ?? '').trim();
  const address = `tel:${number}`;
  if (await Linking.canOpenURL(address).catch(() => false)) {
    // An iPhone reports a call that its user thought better of as a failure.
    await Linking.openURL(address).catch(() => undefined);
    return;
  }
  await Clipboard.setStringAsync(number);
  tip(failed(address));
}
