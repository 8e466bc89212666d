import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { msg } from '~/core/msg';
import { ImageSlider } from './ImageSlider';
import { type ImageOperation, ImageProcessorFactory } from './imageProcessors';

const ALIYUN = 'https://mall.oss-cn-hangzhou.aliyuncs.com/a.jpg';

test.each<[string, ImageOperation[], string]>([
  [ALIYUN, [{ type: 'TRESIZE', opts: { w: 375.9 } }], `${ALIYUN}?x-oss-process=image/resize,w_375,m_lfit`],
  [
    ALIYUN,
    [
      { type: 'TQUALITY', opts: {} },
      { type: 'TROTATE', opts: {} },
      { type: 'TCROP', opts: { w: 10, x: 0, g: 'se' } },
    ],
    `${ALIYUN}?x-oss-process=image/quality,Q_100/rotate,r_0/crop,w_10,g_se`,
  ],
  [ALIYUN, [], ALIYUN],
  [`${ALIYUN}?sign=1`, [{ type: 'TRESIZE', opts: { w: 375 } }], `${ALIYUN}?sign=1`],
  [ALIYUN.replace('jpg', 'GIF'), [{ type: 'TRESIZE', opts: { w: 375 } }], ALIYUN.replace('jpg', 'GIF')],
  ['https://aliyuncs.com.example/a.jpg', [{ type: 'TRESIZE', opts: { w: 375 } }], 'https://aliyuncs.com.example/a.jpg'],
  ['', [{ type: 'TRESIZE', opts: { w: 375 } }], ''],
])('%s with %j becomes %s', (address, operations, expected) => {
  expect(ImageProcessorFactory.get(address).handleParams(operations)).toBe(expected);
});

const pictures = ['/1.jpg', '/2.jpg', '/3.jpg', '/cover.jpg'];
const counter = (text: string) => waitFor(() => expect(screen.getByText(text)).toBeOnTheScreen());

test('tabs jump between the pictures and the video', async () => {
  render(<ImageSlider slideImages={pictures} videoUrl="/film.mp4" />);
  await counter('1/4');
  fireEvent.press(screen.getByLabelText('视频'));
  await counter('4/4');
  expect(screen.getByLabelText('视频')).toBeSelected();
  fireEvent.press(screen.getByLabelText('图集'));
  await counter('1/4');
});

test('the video plays until the app moves on', () => {
  const onVideoShow = jest.fn();
  render(<ImageSlider slideImages={pictures} videoUrl="/film.mp4" onVideoShow={onVideoShow} />);
  fireEvent.press(screen.getByLabelText('视频'));
  fireEvent.press(screen.getByLabelText('播放视频'));
  expect(screen.getByLabelText('关闭视频')).toBeOnTheScreen();
  act(() => msg.emit('swiper:closeVideo', false));
  expect(screen.queryByLabelText('关闭视频')).toBeNull();
  expect(onVideoShow.mock.calls).toEqual([[true], [false]]);
});
