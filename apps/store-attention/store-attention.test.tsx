import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { openScreen } from '~/test/openScreen';
import { answerAlert, logIn, pass, world } from '~/test/world';
import StoreAttention from './index';

const press = (label: string) => fireEvent.press(screen.getByLabelText(label));
const shown = () => screen.queryAllByLabelText(/，进店$/).length;

test('after some stores are unfollowed, "全选" selects those that are left', async () => {
  await logIn();
  for (const storeId of [1000, 1101, 1102]) await ask('POST /store/storeFollow', { body: { storeId } });
  const { leave, comeBack } = openScreen(StoreAttention);
  await waitFor(() => expect(shown()).toBe(3));
  press('编辑');
  press('取消关注');
  expect(world.tips).toEqual(['请选择需要取消关注的店铺']);
  await pass(0);
  press('选择福利商城自营');
  await leave();
  await comeBack();
  await pass(300);
  press('取消关注');
  await answerAlert('确定');
  await waitFor(() => expect(shown()).toBe(2));
  press('编辑');
  press('全选');
  press('取消关注');
  await answerAlert('确定');
  expect(await screen.findByText('您还没有关注店铺哦')).toBeTruthy();
  expect(screen.queryByLabelText('编辑')).toBeNull();
  const left = world.sandbox.calls.filter(({ headers }) => headers?.originalmethod === 'delMethod');
  expect(left.map(({ body }) => body)).toEqual([{ storeIds: [1000] }, { storeIds: [1102, 1101] }]);
});
