/*
 * Covers the way from a server address to the drawn picture: the address that is requested, the
 * size taken from the style, the replacement after a failure, and enlarging by a tap. The
 * components are rendered for real, and the tests read the `source` that reaches expo-image.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { PixelRatio } from 'react-native';
import { FallbackImage } from './FallbackImage';
import { jdImage } from './jdImage';
import { ossImageUrl } from './ossImageUrl';
import { TYImage } from './TYImage';

/**
 * Passed in explicitly, so the expected addresses don't depend on the configured server.
 */
const imageServer = 'https://img.example.com/';
const query = (size: string) => `?x-oss-process=image/resize${size}/sharpen,100`;
const jd = 'https://img13.360buyimg.com/n12/jfs/t1/a.jpg';

// Widths are multiplied by the mocked ratio of 3, so 100 gives 300. The default of 960 is not
// multiplied, and "100%" is read as the number 100. Only the part from the last "@" on is cut off.
test.each([
  ['a path', { src: 'goods/a.jpg', width: 100 }, `${imageServer}goods/a.jpg${query(',w_300')}`],
  ['no size', { src: 'https://x.com/a.jpg' }, `https://x.com/a.jpg${query(',w_960')}`],
  ['a height alone', { src: 'https://x.com/a.jpg', height: 50 }, `https://x.com/a.jpg${query('')}`],
  ['a percentage', { src: 'https://x.com/a.jpg', width: '100%' }, `https://x.com/a.jpg${query(',w_300')}`],
  ['an "@"', { src: 'https://x.com/a.jpg@1@2x', width: 10 }, `https://x.com/a.jpg@1${query(',w_30')}`],
  ['a query', { src: 'https://x.com/a.jpg?v=1', width: 10 }, 'https://x.com/a.jpg?v=1'],
  ['data', { src: 'data:image/png;base64,AA', width: 10 }, 'data:image/png;base64,AA'],
  ['a photo just taken', { src: 'file:///cache/a.jpg', width: 10 }, 'file:///cache/a.jpg'],
  ['a picture of JD', { src: jd, width: 10 }, jd],
])('the address for %s', (_name, options, expected) => {
  jest.spyOn(PixelRatio, 'get').mockReturnValue(3);
  expect(ossImageUrl({ imageServer, ...options })).toBe(expected);
});

// The expected window is 750 wide: 39% is 292.5 points, cut to 292 and tripled to 876. With
// `share`, 20% gives 150 points and 450 pixels, whatever the style says.
test.each([
  [{}, 0.39 * 750],
  [{ share: '20%' }, 0.2 * 750],
])('the loaded size of a picture whose width is a percentage, with %j', (props, points) => {
  jest.spyOn(PixelRatio, 'get').mockReturnValue(3);
  render(<TYImage src="https://x.com/a.jpg" style={{ width: '39%' }} {...props} />);
  expect(screen.UNSAFE_getByType(Image).props.source).toContain(`,w_${Math.floor(points) * 3}/`);
});

test('only pictures of JD carry their size in the path', () => {
  expect(jdImage(jd, 's380x380_')).toBe('https://img13.360buyimg.com/n12/s380x380_jfs/t1/a.jpg');
  expect(jdImage('https://x.com/n12/a.jpg', 's380x380_')).toBe('https://x.com/n12/a.jpg');
});

test('a picture that can’t be loaded is replaced, until there is a new one', () => {
  const shown = () => screen.UNSAFE_getByType(Image).props.source;
  render(<TYImage src="" />);
  // The replacement's source is taken from a picture without an address, for comparison below.
  const missing = shown();
  render(<FallbackImage source="https://x.com/gone.jpg" />);
  fireEvent(screen.UNSAFE_getByType(Image), 'error', { error: '404' });
  expect(shown()).toBe(missing);
  // The same component gets the new source, which shows that the remembered failure doesn't stick
  // to it.
  screen.rerender(<FallbackImage source="https://x.com/new.jpg" />);
  expect(shown()).toBe('https://x.com/new.jpg');
});

test('a tap on a picture enlarges it, or calls its owner', () => {
  const showFile = jest.fn();
  render(<TYImage src="https://x.com/a.jpg" style={{ width: 50, height: 50 }} zoom />);
  fireEvent.press(screen.getByLabelText('查看大图'));
  // The small picture and the enlarged one.
  expect(screen.UNSAFE_getAllByType(Image)).toHaveLength(2);
  // From here on `screen` refers to this second render, so the enlarged picture above isn't
  // counted below.
  render(<TYImage src="https://x.com/a.jpg" zoom showFile={showFile} />);
  fireEvent.press(screen.getByLabelText('查看大图'));
  expect(showFile).toHaveBeenCalledTimes(1);
  expect(screen.UNSAFE_getAllByType(Image)).toHaveLength(1);
});
