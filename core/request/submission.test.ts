import { type ApiResponse, TIME_OUT } from './answer';
import { Submission } from './submission';

const done: ApiResponse = { code: 'K000000' };
const refused: ApiResponse = { code: 'K1' };

test('quick presses send one order; a refused one can be sent again, a successful one cannot', async () => {
  const order = new Submission();
  const send = jest.fn(async () => refused);
  expect(await Promise.all([order.run({ send }), order.run({ send })])).toEqual([refused, undefined]);
  send.mockResolvedValue(done);
  expect([await order.run({ send }), await order.run({ send })]).toEqual([done, undefined]);
  expect(send).toHaveBeenCalledTimes(2);
});

test.each([
  ['was carried out', done, 1, done],
  ['can’t be found out', TIME_OUT, 1, TIME_OUT],
  ['was not carried out', undefined, 2, done],
])('an attempt without an answer that %s', async (_name, found, times, expected) => {
  const order = new Submission();
  const send = jest.fn<Promise<ApiResponse>, []>().mockResolvedValueOnce(TIME_OUT).mockResolvedValue(done);
  const findOut = async () => found;
  await order.run({ send, findOut });
  expect(await order.run({ send, findOut })).toEqual(expected);
  expect(send).toHaveBeenCalledTimes(times);
});
