import * as Clipboard from 'expo-clipboard';
import { tip } from '~/core/msg';

export async function copyText(text: string, message = '内容已复制'): Promise<void> {
  await Clipboard.setStringAsync(text);
  tip(message);
}
