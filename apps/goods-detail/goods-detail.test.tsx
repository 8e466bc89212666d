import { screen } from '@testing-library/react-native';
import { known } from '../../sandbox/goods/known';
import { openScreen } from '../../test/openScreen';
import { asked, logIn, pass, world } from '../../test/world';
import GoodsDetail from './index';

jest.mock('expo-video', () => jest.requireActual('../../tykit/video/fakePlayer').fakeVideo);

const TEA = '高山云雾绿茶 特级明前手采 250g礼盒装';

const open = async (skuId: string, text: string | RegExp = '立即购买') => {
  const view = openScreen(GoodsDetail, { skuId }, 'GoodsDetail');
  await screen.findByText(text);
  return view;
};

test('what is above the fold needs no second question, and nothing is asked twice', async () => {
  await logIn();
  for (const late of ['/goods/new/sku/byAddress/:id', '/goodsDetailEvaluate/top3EvaluateAndPraiseBySkuId/:id']) {
    world.sandbox.fail(late, 'no answer');
  }
  const view = openScreen(GoodsDetail, { skuId: known.plain }, 'GoodsDetail');
  screen.getByTestId('goods-detail-skeleton');
  await screen.findByText(TEA);
  expect(screen.queryByTestId('goods-detail-skeleton')).toBeNull();
  await screen.findByText(/文三路90号/);
  screen.getByText('立即购买');
  view.unmount();

  world.sandbox.mend();
  await open(known.severalSpecs, '品牌');
  await pass(100);
  const questions = asked().filter((one) => one.includes(known.severalSpecs));
  expect(new Set(questions).size).toBe(questions.length);
});
