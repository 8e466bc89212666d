import { NavigationContext } from '@react-navigation/native';
import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { noop } from '~/core/noop';
import { drag } from '~/test/touch';
import { holdClock, pass } from '~/test/world';
import { Pager } from '.';

const open = (loops: boolean) =>
  render(
    <Pager
      items={['一', '二', '三']}
      width={300}
      loops={loops}
      renderPage={(item) => <Text>{item}</Text>}
      renderMark={(page) => <Text>{`第${page}页`}</Text>}
    />,
  );

test.each([
  ['turns to the next page', false, [-150], '第1页'],
  ['stays after a short drag', false, [-40], '第0页'],
  ['does not go past an end', false, [150], '第0页'],
  ['comes from the first to the last where it loops', true, [150], '第2页'],
])('%s', (_name, loops, distances, mark) => {
  open(loops);
  for (const distance of distances) drag(screen.root, distance);
  screen.getByText(mark);
});

test('keeps its page in view when its width changes', () => {
  const pager = (width: number) => <Pager start={1} items={['一', '二']} width={width} renderPage={() => null} />;
  render(pager(300));
  screen.rerender(pager(500));
  expect(screen.toJSON()).toMatchObject({ children: [{ props: { style: { transform: [{ translateX: -500 }] } } }] });
});

test.each([
  ['turns by itself, after the last page to the first', true, [[1], [0]]],
  ['rests under another screen', false, []],
])('%s', async (_name, isInFront, turned) => {
  holdClock();
  const onTurn = jest.fn();
  const screenAround = { isFocused: () => isInFront, addListener: () => noop } as never;
  render(
    <NavigationContext.Provider value={screenAround}>
      <Pager loops stay={3_000} items={['一', '二']} width={300} renderPage={() => null} onTurn={onTurn} />
    </NavigationContext.Provider>,
  );
  for (let turns = 0; turns < 2; turns++) await pass(3_000);
  expect(onTurn.mock.calls).toEqual(turned);
});
