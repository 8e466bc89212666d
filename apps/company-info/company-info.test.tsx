import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { people } from '../../sandbox/people';
import { logIn, world } from '../../test/world';
import CompanyInfo from './index';

const press = (text: string) => act(async () => void fireEvent.press(screen.getByText(text)));

test('shows the company, 0 too, and sends the whole record back with what was chosen', async () => {
  await logIn();
  const company = people(world.sandbox.mall).byAccount('13812345678')?.company ?? {};
  Object.assign(company, { businessNatureType: '3', businessEmployeeNum: 0 });
  const before = { ...company };
  render(<CompanyInfo />);
  await screen.findByText('私营');
  await press('1-49');
  expect(screen.queryAllByRole('radio', { checked: true }).length).toBe(0);
  await press('500-999');
  await press('确定');
  await press('保存');
  expect(world.sandbox.calls.at(-1)?.body).toEqual({ ...before, businessEmployeeNum: 3 });
});
