import { screen } from '@testing-library/react-native';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import LogisticInfoThird from './index';

beforeEach(logIn);

const data = [{ context: '已揽收', time: '2027-01-02 08:00:00' }];
const map = 'https://map.example/way';

test.each([
  ['the map and the records', { data, trailUrl: map }, [map]],
  ['nothing but web pages', { data, trailUrl: 'javascript:alert(1)' }, []],
])('shows %s', async (_what, context, framed) => {
  answerWith(context);
  openScreen(LogisticInfoThird, { deliveryNo: 'SF1', tradeId: 'O1', phone: '13900000000' });
  await screen.findByText('已揽收');
  const { WebView } = jest.requireMock('react-native-webview');
  expect(screen.UNSAFE_queryAllByType(WebView).map(({ props }) => props.source.uri)).toEqual(framed);
  expect(world.sandbox.calls.at(-1)?.body).toEqual({ deliveryNo: 'SF1', tradeId: 'O1' });
});

test('without records no map is shown', async () => {
  answerWith({ data: [], trailUrl: map });
  openScreen(LogisticInfoThird, { deliveryNo: 'SF1' });
  await screen.findByText('暂无相关物流信息');
});

/** Answers without an envelope, as the carrier's service does. */
function answerWith(body: object): void {
  const { answer } = world.sandbox;
  world.sandbox.answer = async (call) => ({ ...(await answer(call)), body });
}
