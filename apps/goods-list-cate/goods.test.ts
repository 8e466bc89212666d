import { type ApiResponse, TIME_OUT } from '~/core/request/answer';
import { holdClock, pass } from '~/test/world';
import { CategoryRun, nextOrder, type Page, type Question } from './goods';

beforeEach(holdClock);

const page = (rows: Page['rows'], total: number) => ({ code: 'K000000', context: { rows, total } });
const REFUSAL = { code: 'K1' };

/** Categories a, b, c … with these numbers of goods. Answers take 100 ms, unless `answer` gives others. */
function begin(
  sizes: Record<string, number>,
  answer: (question: Question) => Promise<ApiResponse<Page>> | undefined = () => undefined,
) {
  const asked: string[] = [];
  const run = new CategoryRun(
    Object.keys(sizes).map((cateId) => ({ cateId, parentId: 1 })),
    async (question) => {
      const { cateId, pageNum, pageSize } = question;
      asked.push(`${cateId}${pageNum}`);
      const other = answer(question);
      if (other) return other;
      await new Promise((resolve) => setTimeout(resolve, 100));
      const all = Array.from({ length: sizes[cateId] ?? 0 }, (_, at) => ({ goodsInfoId: `${cateId}-${at}` }));
      return page(all.slice(pageNum * pageSize, (pageNum + 1) * pageSize), all.length);
    },
    () => undefined,
  );
  return { run, asked, count: () => run.shown.goods.length };
}

test('a small category continues with the next ones, whose goods appear together with its own', async () => {
  const { run, asked, count } = begin({ a: 3, b: 0, c: 7, d: 30 });
  run.start('a');
  await pass(100);
  expect([count(), run.shown]).toMatchObject([0, { loading: 'next', waiting: 3 }]);
  await pass(800);
  expect([count(), run.shown]).toMatchObject([10, { loading: undefined, follows: 'next' }]);
  run.more();
  await pass(400);
  run.more();
  run.more();
  await pass(400);
  expect([count(), run.shown.follows, asked]).toEqual([40, undefined, ['a0', 'b0', 'c0', 'd0', 'd1']]);
  run.more();
  await pass(1_000);
  expect(asked).toHaveLength(5);
});

test('loaded goods stay when the next request fails, and that request can be repeated', async () => {
  let isBroken = true;
  const { run, asked, count } = begin({ a: 3, b: 9 }, ({ cateId }) =>
    cateId === 'b' && isBroken ? Promise.resolve(REFUSAL) : undefined,
  );
  run.start('a');
  await pass(500);
  expect([count(), run.shown]).toMatchObject([3, { failure: REFUSAL, loading: undefined }]);
  isBroken = false;
  run.more();
  await pass(400);
  expect([count(), run.shown.failure, asked]).toEqual([12, undefined, ['a0', 'b0', 'b0']]);
});

test('an answer that takes too long, or comes after a restart, changes nothing', async () => {
  const late = () =>
    new Promise<ApiResponse<Page>>((resolve) => setTimeout(() => resolve(page([{ goodsInfoId: 'x' }], 1)), 12_000));
  const { run, count } = begin({ a: 9, b: 9 }, ({ cateId, sortFlag }) =>
    cateId === 'a' && !sortFlag ? late() : undefined,
  );
  run.start('a');
  await pass(5_000);
  run.sortBy('price');
  await pass(100);
  expect([count(), run.shown.sort]).toEqual([9, 'dearest']);
  run.sortBy('price');
  run.sortBy('price');
  await pass(10_000);
  expect([count(), run.shown]).toMatchObject([0, { failure: TIME_OUT, loading: undefined }]);
  await pass(5_000);
  expect(count()).toBe(0);
});

test.each([
  ['more of a category is asked for again', { a: 30 }, ['a1'], 10_800, ['a0', 'a1', 'a1'], 30],
  ['a category is left out for the next one', { a: 3, b: 9, c: 9 }, ['b0'], 0, ['a0', 'b0', 'c0'], 12],
  ['but not when the screen is full', { a: 9, b: 9, c: 9 }, ['b0'], 10_800, ['a0', 'b0'], 9],
])('when goods are stuck %s', async (_, sizes, stuck, later, expected, goods) => {
  const never = new Set(stuck);
  const { run, asked, count } = begin(sizes, ({ cateId, pageNum }) =>
    never.delete(`${cateId}${pageNum}`) ? new Promise(() => undefined) : undefined,
  );
  run.start('a');
  await pass(11_000);
  run.more();
  await pass(later + 500);
  expect([asked, count()]).toEqual([expected, goods]);
});

test('only a list that begins with a later category has a previous one', () => {
  const { run } = begin({ a: 9, b: 9 });
  run.start('b');
  expect(run.previous).toBe('a');
  run.start('a');
  expect(run.previous).toBeUndefined();
});

test('repeated taps on an order return to the usual one', () => {
  const taps = (type: 'sales' | 'price', times: number) =>
    Array.from({ length: times }).reduce<ReturnType<typeof nextOrder>[]>(
      (all) => [...all, nextOrder(all.at(-1) ?? '', type)],
      [],
    );
  expect([taps('price', 3), taps('sales', 2), nextOrder('cheapest', 'sales')]).toEqual([
    ['dearest', 'cheapest', ''],
    ['sales', ''],
    'sales',
  ]);
});
