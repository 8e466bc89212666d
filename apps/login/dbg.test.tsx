import { act, render, screen } from '@testing-library/react-native';
import { world } from '../../test/world';
import Login from './index';
test('x', async () => {
  world.sandbox.fail('/system/baseConfig', { code: 'K000000', context: { pcBanner: 'x' } });
  render(<Login />);
  await act(async () => new Promise((r) => setTimeout(r, 100)));
  console.log(JSON.stringify(screen.toJSON()).slice(0, 3000));
  console.log(Boolean(screen.queryByText('新用户注册')), screen.queryAllByText('新用户注册').length);
});
