import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { ScrollView } from 'react-native';
import type { AppMessageVO } from '~/api/records/messages';
import type { Fault } from '~/sandbox';
import { pageOf } from '~/sandbox/mall';
import { openScreen } from '~/test/openScreen';
import { holdClock, pass, world } from '~/test/world';
import { Text } from '../Text';
import { type ListViewProps, TyListView } from './TyListView';

interface Thing {
  id?: number;
  activityId?: number;
  name: string;
}
/** Any list's request will do; here its rows are `Thing`s. */
const THINGS = '/appMessage/page';
type Props = Partial<ListViewProps<typeof THINGS, '', object, Thing & AppMessageVO>>;

const things = (from: number, to: number): Thing[] =>
  Array.from({ length: to - from + 1 }, (_, at) => ({ id: from + at, name: `第${from + at}件` }));

/** The rows of the server, and its faults. */
const server = { things: [] as Thing[], fault: undefined as Fault | undefined, late: 0, most: 100 };
beforeEach(() => {
  Object.assign(server, { fault: undefined, late: 0, most: 100 });
  const { answer, fail } = world.sandbox;
  fail('/goods/unLogin/selectOptions', { code: 'K000000', context: { brands: ['茶'] } });
  world.sandbox.answer = async (call) => {
    const { things, fault, late } = server;
    if (call.url === THINGS) {
      const { pageNum, pageSize } = call.body as { pageNum: number; pageSize: number };
      const page = pageOf(things, { pageNum, pageSize: Math.min(pageSize, server.most) });
      // Rows without a name are no longer sold, so that their page comes short.
      const context = { ...page, content: page.content.filter(({ name }) => name) };
      fail(THINGS, fault ?? { code: 'K000000', context });
    }
    const reply = await answer(call);
    if (late) await new Promise((resolve) => setTimeout(resolve, late));
    return reply;
  };
});
const pagesAsked = () =>
  world.sandbox.calls.filter(({ url }) => url === THINGS).map(({ body }) => (body as { pageNum: number }).pageNum);

const List = (props: Props) => (
  <TyListView<typeof THINGS, '', object, Thing & AppMessageVO>
    url={THINGS}
    renderRow={(row) => <Text>{row.name}</Text>}
    renderEmpty={() => <Text>空空如也</Text>}
    {...props}
  />
);

async function show(props: Props = {}) {
  const told: unknown[] = [];
  const onDataReached = jest.fn();
  const list = { onDataReached, loadingStatus: (isLoading: boolean) => void told.push(isLoading), ...props };
  const { rerender } = render(<List {...list} />);
  await waitFor(() => expect(told[0]).toBe(false));
  await settle();
  return { told, onDataReached, change: (changed: Props) => rerender(<List {...list} {...changed} />) };
}

const settle = () => pass(20);

async function scrollTo(y: number) {
  fireEvent.scroll(screen.UNSAFE_getByType(ScrollView), {
    nativeEvent: {
      contentOffset: { x: 0, y },
      contentSize: { width: 400, height: 9_000 },
      layoutMeasurement: { width: 400, height: 900 },
    },
  });
  await settle();
}

test('pages load one after the other until a short one comes', async () => {
  server.things = things(1, 25);
  const { told, onDataReached } = await show({ params: { sort: 1 } });
  expect(screen.queryByText('没有更多了')).toBeNull();
  await scrollTo(1_600);
  screen.getByText('第25件');
  screen.getByText('没有更多了');
  expect(told).toEqual([false, true, false]);

  const bodies = world.sandbox.calls.map(({ url, body }) => [url, body]);
  expect(bodies.slice(0, 3)).toEqual([
    [THINGS, { sort: 1, pageNum: 0, pageSize: 20 }],
    ['/goods/unLogin/selectOptions', { sort: 1, isGoods: false }],
    [THINGS, { sort: 1, pageNum: 1, pageSize: 20 }],
  ]);
  const contexts = onDataReached.mock.calls.map(([{ context }]) => context);
  expect(contexts).toMatchObject([
    { content: things(1, 20), brands: ['茶'] },
    { content: things(21, 25), brands: ['茶'] },
  ]);
});

test('a short page is followed by the next one', async () => {
  server.things = things(1, 40).map((thing, at) => (at % 2 ? { ...thing, name: '' } : thing));
  await show();
  await scrollTo(100);
  screen.getByText('第39件');
});

test('a list requests no page beyond the server’s number of pages', async () => {
  server.things = things(1, 3);
  await show();
  await scrollTo(100);
  screen.getByText('没有更多了');
  expect(pagesAsked()).toEqual([0]);
});

test('a server without paging, which repeats its rows for each page, shows them once', async () => {
  world.sandbox.answer = async ({ url }) => ({
    status: 200,
    body: { code: 'K000000', context: url === THINGS ? { content: things(1, 3) } : {} },
  });
  await show({ isOrder: true });
  for (const y of [1_600, 2_400]) await scrollTo(y);
  expect(screen.getAllByText('第3件')).toHaveLength(1);
  screen.getByText('没有更多了');
});

test('an empty further page ends the list until it loads again', async () => {
  server.things = things(1, 21).map((thing, at) => (at === 20 ? { ...thing, name: '' } : thing));
  const toRefresh = jest.fn();
  await show({ toRefresh });
  await scrollTo(1_100);
  screen.getByText('没有更多了');
  await scrollTo(0);
  await scrollTo(1_100);
  expect(pagesAsked()).toEqual([0, 1]);
  await act(() => toRefresh.mock.calls[0][0]());
  await scrollTo(0);
  await scrollTo(1_100);
  expect(pagesAsked()).toEqual([0, 1, 0, 1]);
});

test.each([
  ['a failing code', { code: 'K000001' }],
  ['no connection', 'no connection'],
] as const)('a further page that fails with %s is asked for again', async (_name, fault) => {
  server.things = things(1, 40);
  const { told } = await show();
  server.fault = fault;
  await scrollTo(1_100);
  expect(screen.queryByText('没有更多了')).toBeNull();
  expect(told).toEqual([false, true, false]);
  server.fault = undefined;
  fireEvent.press(screen.getByText('加载失败，点击重试'));
  await waitFor(() => screen.getByText('第21件'));
  expect(pagesAsked()).toEqual([0, 1, 1]);
});

test('a first page that fails to load doesn’t look like an empty list', async () => {
  server.things = things(1, 3);
  server.fault = 'no connection';
  await show();
  expect(screen.queryByText('空空如也')).toBeNull();
  server.fault = undefined;
  fireEvent.press(screen.getByText('刷新重试'));
  await waitFor(() => screen.getByText('第3件'));
});

test('returning to the screen loads a first page that has failed, even if the owner renews the rows', async () => {
  server.things = things(1, 3);
  server.fault = 'no connection';
  const { leave, comeBack } = openScreen(() => <List isOrder renewsOnReturn={false} />);
  await screen.findByText('刷新重试');
  leave();
  server.fault = undefined;
  await comeBack();
  await screen.findByText('第3件');
});

test.each(['before', 'during'])('a next page that was due %s a failed refresh comes after it', async (when) => {
  holdClock();
  server.things = things(1, 40);
  const toRefresh = jest.fn();
  await show({ toRefresh });
  server.late = 60;
  if (when === 'before') await scrollTo(1_100);
  server.fault = { code: 'K000001' };
  void toRefresh.mock.calls[0][0]();
  await settle();
  Object.assign(server, { fault: undefined, late: 0 });
  if (when === 'during') await scrollTo(1_100);
  await waitFor(() => screen.getByText('第21件'));
});

test('a refused first page shows the reason, not an empty list', async () => {
  server.fault = { code: 'K1', message: '不行' };
  const { onDataReached } = await show();
  screen.getByText('刷新重试');
  screen.getByText('不行');
  expect(onDataReached).toHaveBeenCalledWith({ code: 'K1', message: '不行', context: { brands: ['茶'] } });
});

test('a list works without its filter options', async () => {
  server.things = things(1, 25);
  world.sandbox.fail('/goods/unLogin/selectOptions', 'no connection');
  const { onDataReached } = await show();
  expect(onDataReached).toHaveBeenCalledWith(expect.objectContaining({ code: 'K000000' }));
  await scrollTo(1_600);
  screen.getByText('第25件');
});

/** Holds back the filter options until the returned function is called. */
function holdOptions() {
  const { answer } = world.sandbox;
  let send = () => {};
  const wait = new Promise<void>((resolve) => {
    send = resolve;
  });
  world.sandbox.answer = async (call) => {
    if (call.url === '/goods/unLogin/selectOptions') await wait;
    return answer(call);
  };
  return send;
}

test('the next page loads while the filter options hang; the owner gets both pages with the options', async () => {
  server.things = things(1, 40);
  const sendOptions = holdOptions();
  const { onDataReached } = await show();
  await scrollTo(1_100);
  screen.getByText('第21件');
  expect(onDataReached).not.toHaveBeenCalled();
  sendOptions();
  await settle();
  expect(onDataReached.mock.calls.map(([{ context }]) => context)).toMatchObject([
    { content: things(1, 20), brands: ['茶'] },
    { content: things(21, 40), brands: ['茶'] },
  ]);
});

test('the filter options also reach an owner whose user left and returned while they hung', async () => {
  server.things = things(1, 3);
  const sendOptions = holdOptions();
  const onDataReached = jest.fn();
  const { leave, comeBack } = openScreen(() => <List onDataReached={onDataReached} />);
  await screen.findByText('第3件');
  leave();
  await comeBack();
  sendOptions();
  await settle();
  expect(onDataReached).toHaveBeenLastCalledWith(
    expect.objectContaining({ context: expect.objectContaining({ brands: ['茶'] }) }),
  );
});

test('returning to the screen renews every row in place', async () => {
  server.things = things(1, 60);
  const { leave, comeBack } = openScreen(() => <List isOrder />);
  await waitFor(() => screen.getByText('第1件'));
  await scrollTo(1_100);
  screen.getByText('第21件');
  leave();
  server.things = things(2, 60);
  server.fault = 'no connection';
  await comeBack();
  await settle();
  screen.getByText('第21件');
  leave();
  server.fault = undefined;
  await comeBack();
  await waitFor(() => expect(screen.queryByText('第1件')).toBeNull());
  await scrollTo(3_200);
  screen.getByText('第42件');
  expect(pagesAsked()).toEqual([0, 1, 0, 0, 2]);
});

test('returning to the screen keeps all rows, even if the server sends fewer at once', async () => {
  Object.assign(server, { things: things(1, 60), most: 30 });
  const { leave, comeBack } = openScreen(() => <List isOrder />);
  await waitFor(() => screen.getByText('第1件'));
  await scrollTo(1_100);
  leave();
  server.things = [{ id: 1, name: '新的第1件' }, ...things(2, 60)];
  await comeBack();
  await waitFor(() => screen.getByText('新的第1件'));
  await scrollTo(3_200);
  for (const name of ['第31件', '第41件']) screen.getByText(name);
  expect(pagesAsked()).toEqual([0, 1, 0, 2]);
});

test('returning to the screen shows no rows if all are gone, however few the server sends at once', async () => {
  Object.assign(server, { things: things(1, 25), most: 15 });
  const { leave, comeBack } = openScreen(() => <List isOrder />);
  await waitFor(() => screen.getByText('第1件'));
  leave();
  server.things = [];
  await comeBack();
  await screen.findByText('空空如也');
});

test('a list hidden under another screen loads no pages until it is visible', async () => {
  server.things = things(1, 60);
  await show();
  const layOut = (height: number) => fireEvent(screen.root, 'layout', { nativeEvent: { layout: { height } } });
  layOut(0);
  await scrollTo(1_100);
  expect(pagesAsked()).toEqual([0]);
  layOut(900);
  await settle();
  expect(pagesAsked()).toEqual([0, 1]);
});

test('only the answer to the latest request is shown', async () => {
  server.things = things(1, 3);
  const { change } = await show({ params: { tab: 0 } });
  server.late = 50;
  change({ params: { tab: 1 } });
  server.late = 0;
  server.things = things(7, 8);
  change({ params: { tab: 2 } });
  await waitFor(() => screen.getByText('第8件'));
  await pass(60);
  screen.getByText('第8件');

  server.fault = 'no connection';
  change({ params: { tab: 3 } });
  await waitFor(() => screen.getByText('刷新重试'));
  expect(screen.queryByText('第8件')).toBeNull();
});

test('a render with equal params and new callbacks sends no request', async () => {
  server.things = things(1, 20);
  const { change } = await show({ params: { tab: 1 } });
  change({ params: { tab: 1 }, renderRow: (row) => <Text>{`${row.name}!`}</Text>, onDataReached: () => undefined });
  await settle();
  screen.getByText('第3件!');
  expect(pagesAsked()).toEqual([0]);
});

test.each([
  ['community', 1],
  ['1', 2],
])('a row repeated by the server in a list of type "%s" is shown %d times', async (type, times) => {
  server.things = things(1, 21).map((thing) => ({ ...thing, activityId: thing.id }));
  server.things[20] = { id: 18, activityId: 18, name: '第18件' };
  await show({ type });
  await scrollTo(1_200);
  expect(screen.getAllByText('第18件')).toHaveLength(times);
});

const Remembering = ({ name }: { name: string }) => <Text>{`${name}是${useState(name)[0]}`}</Text>;

test('the state of a row never appears in another row', async () => {
  server.things = things(1, 100);
  await show({ pageSize: 100, renderRow: ({ name }) => <Remembering name={name} /> });
  await scrollTo(6_000);
  screen.getByText('第65件是第65件');
  expect(screen.queryByText('第1件是第1件')).toBeNull();
});

test('a row removed from a list may still report its size', async () => {
  server.things = things(1, 5);
  const { change } = await show();
  let cell: typeof screen.root | null = screen.getByText('第5件');
  while (cell && !cell.props.onLayout) cell = cell.parent;
  const { onLayout } = cell?.props ?? {};
  change({ numColumns: 2 });
  onLayout({ nativeEvent: { layout: { width: 180, height: 310 } } });
});

test('the button back to the top appears past the threshold', async () => {
  server.things = things(1, 20);
  await show({ showBackToTop: true });
  await scrollTo(600);
  expect(screen.queryByText('顶部')).toBeNull();
  await scrollTo(601);
  screen.getByText('顶部');
});
