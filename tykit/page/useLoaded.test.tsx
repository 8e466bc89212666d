import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { RefreshControl, ScrollView, Text } from 'react-native';
import { type ApiResponse, NETWORK_FAILURE } from '~/core/request/answer';
import { world } from '~/test/world';
import { useLoaded } from './useLoaded';
import { usePull } from './usePull';

const HERE = { code: 'K000000', context: '云栖' };

/** A page whose requests are answered one by one. */
function open() {
  const answers: ((answer: ApiResponse<string>) => void)[] = [];
  function Page() {
    const { standIn, context, renew } = useLoaded(
      () => new Promise<ApiResponse<string>>((answer) => answers.push(answer)),
    );
    return <ScrollView refreshControl={usePull(renew)}>{standIn ?? <Text>{context}</Text>}</ScrollView>;
  }
  render(<Page />);
  return {
    answer: (answer: ApiResponse<string>) => act(async () => answers.shift()?.(answer)),
    pull: () => act(() => screen.UNSAFE_getByType(RefreshControl).props.onRefresh()),
  };
}

test('who pulls without a connection is told so, and keeps what he sees', async () => {
  const { answer, pull } = open();
  await answer(HERE);
  pull();
  await answer(NETWORK_FAILURE);
  screen.getByText('云栖');
  expect(world.tips).toEqual(['网络错误']);
});

test('who pulls before anything has come waits for no answer that nobody sends', async () => {
  const { answer, pull } = open();
  pull();
  await answer(HERE);
  await answer(NETWORK_FAILURE);
  fireEvent.press(screen.getByText('刷新重试'));
  await answer(HERE);
  screen.getByText('云栖');
});
