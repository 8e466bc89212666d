import { render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { holdClock, pass } from '~/test/world';
import { Text } from '../Text';
import { Modal } from './Modal';
import { useWay } from './makeWay';
import { GOING } from './turns';

function Login() {
  useWay();
  return (
    <Modal>
      <Text>请先同意协议</Text>
    </Modal>
  );
}
const draw = (needsLogin: boolean) => (
  <View>
    <Modal>
      <Text>输入支付密码</Text>
    </Modal>
    {needsLogin && <Login />}
  </View>
);

test('a dialog is hidden while the login covers it, and then comes back; the login’s own dialogs stay visible', async () => {
  const { rerender } = render(draw(false));
  rerender(draw(true));
  await screen.findByText('请先同意协议');
  expect(screen.queryByText('输入支付密码')).toBeNull();
  rerender(draw(false));
  await screen.findByText('输入支付密码');
});

test('on an iPhone a modal waits until the one before it has closed, but one inside another opens at once', async () => {
  holdClock();
  const layers = (open: string) => (
    <View>
      <Modal visible={open === '确认兑换'}>
        <Text>确认兑换</Text>
        <Modal>
          <Text>卡面大图</Text>
        </Modal>
      </Modal>
      <Modal visible={open === '兑换成功'}>
        <Text>兑换成功</Text>
      </Modal>
    </View>
  );
  const { rerender } = render(layers('确认兑换'));
  screen.getByText('卡面大图');
  rerender(layers('兑换成功'));
  expect(screen.queryByText('兑换成功')).toBeNull();
  // The picture closes first, then the dialog.
  for (const _ of ['picture', 'dialog']) await pass(GOING);
  screen.getByText('兑换成功');
});
