import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { RefreshControl, ScrollView, Text } from 'react-native';
import { msg } from '~/core/msg';
import { type ApiResponse, NETWORK_FAILURE } from '~/core/request/answer';
import { world } from '~/test/world';
import { useLoaded } from './useLoaded';
import { usePull } from './usePull';

const HERE = { code: 'K000000', context: '云栖' };

/** A page whose requests the test answers one by one. */
function open(refused?: () => void) {
  const answers: ((answer: ApiResponse<string>) => void)[] = [];
  function Page() {
    const { standIn, context, renew } = useLoaded(
      () => new Promise<ApiResponse<string>>((answer) => answers.push(answer)),
      { refused },
    );
    return <ScrollView refreshControl={usePull(renew)}>{standIn ?? <Text>{context}</Text>}</ScrollView>;
  }
  render(<Page />);
  return {
    answer: (answer: ApiResponse<string>) => act(async () => answers.shift()?.(answer)),
    pull: () => act(() => screen.UNSAFE_getByType(RefreshControl).props.onRefresh()),
  };
}

test('pulling to refresh without a connection shows a message, and keeps the content', async () => {
  const { answer, pull } = open();
  await answer(HERE);
  pull();
  await answer(NETWORK_FAILURE);
  screen.getByText('云栖');
  expect(world.tips).toEqual(['网络错误']);
});

test('pulling to refresh before the first answer doesn’t block a later retry', async () => {
  const { answer, pull } = open();
  pull();
  await answer(HERE);
  await answer(NETWORK_FAILURE);
  fireEvent.press(screen.getByText('刷新重试'));
  await answer(HERE);
  screen.getByText('云栖');
});

test.each<[string, ApiResponse<string>, number]>([
  ['the mall says no', { code: 'K-1' }, 1],
  ['the user has been told', { code: 'K-1', isTold: true }, 0],
  ['the mall has decided nothing', NETWORK_FAILURE, 0],
])('if %s, `refused` is called %j times, and never while content is on show', async (_, refusal, times) => {
  const refused = jest.fn();
  const { answer } = open(refused);
  const comeBack = () => act(() => msg.emit('router: inFront', { isAnother: false }));
  await answer(refusal);
  expect(refused).toHaveBeenCalledTimes(times);
  comeBack();
  await answer(HERE);
  comeBack();
  await answer(refusal);
  expect(refused).toHaveBeenCalledTimes(times);
  screen.getByText('云栖');
});
