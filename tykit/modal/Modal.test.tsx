import { render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { Text } from '../Text';
import { Modal } from './Modal';
import { useWay } from './makeWay';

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

test('a dialog makes way for the login that it needs, and comes back; the login’s own dialogs are in front', async () => {
  const { rerender } = render(draw(false));
  rerender(draw(true));
  await screen.findByText('请先同意协议');
  expect(screen.queryByText('输入支付密码')).toBeNull();
  rerender(draw(false));
  await screen.findByText('输入支付密码');
});
