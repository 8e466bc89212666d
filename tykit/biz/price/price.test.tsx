import { fireEvent, render, screen } from '@testing-library/react-native';
import { world } from '~/test/world';
import { GiftList } from './GiftList';
import { PointPrice } from './PointPrice';
import { Price } from './Price';

type Drawn = ReturnType<typeof screen.toJSON> | string;

/** All text in the view. */
function textOf(drawn: Drawn): string {
  if (typeof drawn === 'string' || !drawn) return drawn ?? '';
  return (Array.isArray(drawn) ? drawn : (drawn.children ?? [])).map(textOf).join('');
}

test.each([
  ['￥12.50￥20.00', <Price key={0} price={12.5} linePrice={20} />],
  ['￥--', <Price key={0} />],
  ['200积分 +¥12.50', <Price key={0} price={12.5} buyPoint={200} linePrice={0} />],
  ['200积分', <Price key={0} price={0} buyPoint={200} />],
  ['换购价 ￥0.00', <Price key={0} price={0} isPreferential />],
  ['100积分 ', <PointPrice key={0} price={0} buyPoint={100} />],
  ['100积分 +￥9.90', <PointPrice key={0} price="9.9" buyPoint={100} />],
  ['￥--', <PointPrice key={0} />],
])('a price reads "%s"', (text, view) => {
  render(view);
  expect(textOf(screen.toJSON())).toBe(text);
});

test('a long price of points and money shrinks to fit', () => {
  render(<Price price={12345} buyPoint={123456} />);
  expect(screen.getByText('123456积分 +¥12345.00').props).toMatchObject({
    adjustsFontSizeToFit: true,
    numberOfLines: 1,
  });
});

test('gifts open only where the list allows it', () => {
  const gifts = [{ skuId: '9001001', itemName: '茶杯', num: 2, unit: '个' }];
  render(<GiftList gifts={gifts} />);
  fireEvent.press(screen.getByLabelText('茶杯'));
  expect(world.opened).toEqual([]);
  screen.rerender(<GiftList gifts={gifts} gotoDetail={1} />);
  fireEvent.press(screen.getByLabelText('茶杯'));
  expect(world.opened).toEqual([{ routeName: 'GoodsDetail', skuId: '9001001' }]);
});
