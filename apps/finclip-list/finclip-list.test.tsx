import { fireEvent, screen } from '@testing-library/react-native';
import { session } from '~/core/session';
import * as container from '~/platform/finclip';
import { openScreen } from '~/test/openScreen';
import { emitted, logIn, world } from '~/test/world';
import { groupByInitialLetter } from './groups';
import FinclipList from './index';

test('programs are grouped by their initials, digits first', () => {
  const names = ['停车', 'fit', '体检', '8点', '班车', undefined, 'Apple', '10点'];
  const groups = groupByInitialLetter(names.map((name, at) => ({ miniAppId: `${at}`, name })));
  expect(groups.map(({ title, list }) => [title, ...list.map(({ name }) => name)])).toEqual([
    ['1', '10点'],
    ['8', '8点'],
    ['#', undefined],
    ['A', 'Apple'],
    ['B', '班车'],
    ['F', 'fit'],
    ['T', '停车', '体检'],
  ]);
});

test('a program opens for the customer who is logged in', async () => {
  const open = jest.spyOn(container, 'openMiniProgram').mockImplementation();
  world.sandbox.fail('/finclip/mini/list', 'no connection', 1);
  openScreen(FinclipList);
  fireEvent.press(await screen.findByText('刷新重试'));
  const program = await screen.findByText('班车时刻 (园区通勤)');
  fireEvent.press(program);
  expect([emitted('loginModal:toggleVisible').length, open.mock.calls]).toEqual([1, []]);
  await logIn();
  fireEvent.press(program);
  expect(open.mock.calls).toEqual([[{ appletId: 'm3', apiServer: '', token: session.token }]]);
});
