import { screen } from '@testing-library/react-native';
import { known } from '~/sandbox/goods/known';
import { writeTime } from '~/sandbox/time';
import { openScreen } from '~/test/openScreen';
import { holdClock, logIn, pass, world } from '~/test/world';
import GoodsDetail from './index';

const HOUR = 3_600_000;

// The bar goes by the clock, and the server says the same as before.
test('goods that are sold by appointment can be bought as soon as the sale begins', async () => {
  await logIn();
  holdClock();
  const times = {
    appointmentEndTime: writeTime(Date.now() - HOUR),
    snapUpStartTime: writeTime(Date.now() + 20_000),
  };
  const { answer } = world.sandbox;
  const answers = new Map<string, unknown>();
  world.sandbox.answer = async (call) => {
    const reply = answers.get(call.url) ?? (await answer(call));
    if (!call.url.includes('/system/queryServerTime')) answers.set(call.url, reply);
    const text = JSON.stringify(reply);
    return JSON.parse(
      Object.entries(times).reduce(
        (all, [name, time]) => all.replace(new RegExp(`("${name}"):"[^"]*"`, 'g'), `$1:"${time}"`),
        text,
      ),
    );
  };
  openScreen(GoodsDetail, { skuId: known.appointment } as never, 'GoodsDetail');
  await pass(5_000);
  const shown = () => JSON.stringify(screen.toJSON());
  expect(shown()).toContain('"后开抢"');
  await pass(30_000);
  expect(shown()).toContain('"立即抢购"');
});
