import * as Clipboard from 'expo-clipboard';
import { tip } from '../../core/msg';

export async function copyText(text: string): Promise<void> {
  await Clipboard.setStringAsync(text);
  tip('内容已复制');
}
