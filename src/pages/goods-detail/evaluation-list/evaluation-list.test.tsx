/*
 * Checks the page with all reviews as a visitor and as a customer: the request that fills it,
 * likes, unfolding and pictures. Each test opens the screen through a helper that waits for the
 * first thumbs, so the reviews are loaded before anything is pressed.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { msg } from '~/core/msg';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { asked, emitted, logIn, world } from '~/test/world';
import GoodsDetailEvaluationList from './index';

/**
 * The goods id is the SKU id without its last three characters.
 */
const goods = known.plain.slice(0, -3);
const open = async () => {
  openScreen(GoodsDetailEvaluationList, { goods }, 'GoodsDetailEvaluationList');
  await screen.findAllByLabelText('点赞');
};
/**
 * Searches again on each call, so it gives the current element after a redraw.
 */
const thumb = () => screen.getAllByLabelText('点赞')[0] as never;

test('a visitor reads the reviews, and logs in to like one', async () => {
  await open();
  expect(asked()).toContain('POST /goodsDetailEvaluate/evaluatePage');
  fireEvent.press(thumb());
  expect(emitted('loginModal:toggleVisible')).toHaveLength(1);
  expect(asked().join()).not.toContain('praise/add');

  // Only the list for customers contains their own likes.
  await logIn();
  // Announces that the page is in front again, after which the list must come from the address for
  // customers.
  act(() => msg.emit('router: inFront', { isAnother: true }));
  await waitFor(() => expect(asked()).toContain('POST /goodsDetailEvaluate/evaluatePageLogin'));
});

test('a like is counted by the server, once for a double tap, and a refused one changes nothing', async () => {
  await logIn();
  await open();
  world.sandbox.fail('/customergoodsevaluatepraise/add', { code: 'K1', message: '操作频繁' }, 1);
  fireEvent.press(thumb());
  await waitFor(() => expect(world.tips).toEqual(['操作频繁']));
  expect(thumb()).not.toBeSelected();
  fireEvent.press(thumb());
  fireEvent.press(thumb());
  await waitFor(() => expect(thumb()).toBeSelected());
  // One request was refused and one came from the double tap, so 2 and not 3.
  expect(asked().filter((request) => request.includes('praise/add'))).toHaveLength(2);
});

test('long reviews unfold one at a time, and pictures open at the tapped one', async () => {
  await open();
  const [first, second] = screen.getAllByText(/一次很满意的购物体验/, { includeHiddenElements: true });
  expect(second).toBeDefined();
  await act(async () => {
    // Reports a height for the first text only, which makes it long enough to get the 展开 button.
    fireEvent(first as never, 'layout', { nativeEvent: { layout: { height: 96 } } });
  });
  fireEvent.press(screen.getByText('展开'));
  screen.getByText('收起');
  fireEvent.press(screen.getAllByLabelText('查看图片2')[0] as never);
  await screen.findByText(/2\s*\/\s*3/);
});
