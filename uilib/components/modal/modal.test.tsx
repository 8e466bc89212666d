import { fireEvent, render, screen } from '@testing-library/react-native';
import { pause } from '~/core/util/pause';
import { holdClock, pass } from '~/test/world';
import { TyModal } from '~/tykit/modal/TyModal';
import { GOING } from '~/tykit/modal/turns';
import { Text } from '~/tykit/Text';
import { Modal } from '.';

const press = (text: string) => fireEvent.press(screen.getByText(text));
/** On an iPhone the next modal opens only after the last one has closed. */
const turn = () => pass(GOING);
const mask = () => screen.getByTestId('dialog-mask', { includeHiddenElements: true });

beforeEach(holdClock);

test('a pay password can be confirmed once it has six digits, and a wrong one stays for correction', async () => {
  const onOk = jest.fn(() => pause(GOING));
  const dialog = (errorText: string, visible = true) => (
    <Modal type="password" visible={visible} errorText={errorText} onOk={onOk} />
  );
  const { rerender } = render(dialog(''));
  const type = (digits: string) => fireEvent.changeText(screen.getByLabelText('支付密码'), digits);
  type('12345');
  press('确定');
  expect(onOk).not.toHaveBeenCalled();
  type('123456');
  press('确定');
  // The password is being checked.
  press('确定');
  await turn();
  rerender(dialog('密码错误，还有2次机会'));
  expect(screen.getAllByTestId('password-dot')).toHaveLength(6);
  type('123457');
  press('确定');
  expect(onOk.mock.calls).toEqual([['123456'], ['123457']]);
  rerender(dialog('', false));
  rerender(dialog(''));
  await turn();
  expect(screen.queryAllByTestId('password-dot')).toHaveLength(0);
});

test('a text dialog reports its field’s text, and keeps it until it is cancelled', async () => {
  const onOk = jest.fn();
  const dialog = (visible: boolean, content?: string) => (
    <Modal type="email" title="邮箱" visible={visible} content={content} onOk={onOk} />
  );
  const { rerender } = render(dialog(false));
  rerender(dialog(true, 'old@mall.cn'));
  press('确定');
  expect(onOk).toHaveBeenLastCalledWith('old@mall.cn');
  fireEvent.changeText(screen.getByLabelText('邮箱'), 'new@mall.cn');
  rerender(dialog(false));
  rerender(dialog(true));
  await turn();
  press('确定');
  expect(onOk).toHaveBeenLastCalledWith('new@mall.cn');
  fireEvent.press(mask());
  rerender(dialog(false));
  rerender(dialog(true));
  await turn();
  expect(screen.getByLabelText('邮箱').props.value).toBe('');
});

test('a `TyModal` with its own buttons is closed only by those', async () => {
  const onCancel = jest.fn();
  const onPress = jest.fn();
  const { rerender } = render(<TyModal visible title="删除收货地址" onCancel={onCancel} />);
  fireEvent.press(mask());
  expect(onCancel).toHaveBeenCalledTimes(1);
  rerender(
    <TyModal visible title="开票说明" footer={[{ text: '知道了', onPress }]}>
      <Text>说明</Text>
    </TyModal>,
  );
  await turn();
  fireEvent.press(mask());
  expect(onPress).not.toHaveBeenCalled();
  press('知道了');
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('取消')).toBeNull();
});
