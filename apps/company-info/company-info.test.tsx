import { act, fireEvent, screen } from '@testing-library/react-native';
import { people } from '~/sandbox/people';
import { openScreen } from '~/test/openScreen';
import { asked, logIn, world } from '~/test/world';
import CompanyInfo from './index';

const press = (text: string) => act(async () => void fireEvent.press(screen.getByText(text)));

test('the company is shown, and saving sends the whole record with the changes', async () => {
  await logIn();
  const company = people(world.sandbox.mall).byAccount('13812345678')?.company ?? {};
  Object.assign(company, { businessNatureType: '3', businessEmployeeNum: 0 });
  const before = { ...company, businessNatureType: 3 };
  openScreen(CompanyInfo);
  await screen.findByText('私营');
  await press('1-49');
  expect(screen.queryAllByRole('radio', { checked: true }).length).toBe(0);
  await press('500-999');
  await press('确定');
  await press('保存');
  expect(world.sandbox.calls.at(-1)?.body).toEqual({ ...before, businessEmployeeNum: 3 });
});

test('a company that failed to load is not overwritten, and can be loaded again', async () => {
  await logIn();
  world.sandbox.fail('GET /enterpriseInfo', 'no connection', 1);
  openScreen(CompanyInfo);
  await screen.findByText('刷新重试');
  expect(screen.queryByText('保存')).toBeNull();
  await press('刷新重试');
  await screen.findByText('杭州云栖科技有限公司');
  expect(asked()).toEqual(['GET /enterpriseInfo', 'GET /enterpriseInfo']);
});
