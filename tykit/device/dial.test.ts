import * as Clipboard from 'expo-clipboard';
import { Linking } from 'react-native';
import { world } from '~/test/world';
import { dial } from './dial';

jest.mock('expo-clipboard');

test.each([
  ['calls', true, ['tel:400-800-5678'], [], []],
  ['copies the number where nothing can call', false, [], ['400-800-5678'], ['设备不支持拨号，号码已复制']],
])('%s', async (_what, canCall, called, copied, told) => {
  jest.spyOn(Linking, 'canOpenURL').mockResolvedValue(canCall);
  // iOS reports a call that the user cancels as an error.
  const open = jest.spyOn(Linking, 'openURL').mockRejectedValue(new Error());
  await dial('400-800-5678 平台热线');
  const copy = jest.mocked(Clipboard.setStringAsync);
  expect([open.mock.calls.flat(), copy.mock.calls.flat(), world.tips]).toEqual([called, copied, told]);
  open.mockRestore();
});
