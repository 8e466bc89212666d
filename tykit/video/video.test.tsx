import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { drag } from '~/test/touch';
import { holdClock, pass } from '~/test/world';
import { fakeVideo } from './fakePlayer';
import { TYVideo } from './TYVideo';

const happens = (name: string, event?: object) => act(() => fakeVideo.last?.emit(name, event));
const press = (label: string) => fireEvent.press(screen.getByLabelText(label));

beforeEach(holdClock);

test('the user starts, stops and closes it, and the owner is told', () => {
  const told: string[] = [];
  const tell = (what: string) => () => void told.push(what);
  render(
    <TYVideo
      visible
      source="/film.mp4"
      onPlay={tell('play')}
      onPause={tell('pause')}
      onEnd={tell('end')}
      closeVideo={tell('close')}
    />,
  );
  expect(fakeVideo.last?.playing).toBe(false);
  press('播放');
  expect(fakeVideo.last?.playing).toBe(true);
  press('暂停');
  press('播放');
  happens('timeUpdate', { currentTime: 60 });
  happens('playToEnd');
  expect(fakeVideo.last?.playing).toBe(false);
  press('播放');
  expect(fakeVideo.last?.currentTime).toBe(0);
  press('关闭视频');
  expect(told).toEqual(['play', 'pause', 'play', 'end', 'play', 'close']);
});

test('a video dragged to its end stays there, and its owner is told once', () => {
  const onEnd = jest.fn();
  render(<TYVideo visible paused={false} source="/film.mp4" onEnd={onEnd} />);
  happens('timeUpdate', { currentTime: 30 });
  fireEvent(screen.getByTestId('video-seek-track'), 'layout', { nativeEvent: { layout: { width: 100 } } });
  drag(screen.getByTestId('video-seek-handle'), 60);
  expect(fakeVideo.last).toMatchObject({ currentTime: 60, playing: false });
  expect(screen.getByText('1:00')).toBeOnTheScreen();
  expect(onEnd).toHaveBeenCalledTimes(1);
});

test('the controls hide without a touch, and come back', async () => {
  render(<TYVideo visible paused={false} source="/film.mp4" controlTimeout={5_000} />);
  await pass(5_100);
  press('暂停');
  expect(fakeVideo.last?.playing).toBe(true);
  fireEvent.press(screen.getByTestId('video'));
  press('暂停');
  expect(fakeVideo.last?.playing).toBe(false);
  press('播放');
  await pass(5_100);
  happens('timeUpdate', { currentTime: 60 });
  happens('playToEnd');
  press('播放');
  expect(fakeVideo.last?.playing).toBe(true);
});

test('a failure is reported by the owner, or by the player itself', () => {
  const onError = jest.fn();
  const { rerender } = render(<TYVideo visible source="/film.mp4" onError={onError} />);
  happens('statusChange', { status: 'error' });
  expect(onError).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('视频播放失败')).toBeNull();
  rerender(<TYVideo visible source="/film.mp4" />);
  expect(screen.getByText('视频播放失败')).toBeOnTheScreen();
});

test('a hidden player has neither size nor controls', () => {
  render(<TYVideo paused={false} source="/film.mp4" />);
  expect(screen.queryByLabelText('暂停')).toBeNull();
});
