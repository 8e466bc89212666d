import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { apiControllers } from '../../../api';
import { msg } from '../../../core/msg';
import { known } from '../../../sandbox/goods/known';
import { logIn, world } from '../../../test/world';
import { purchaseNumInfo } from '../../cartCount/purchase';
import { isLoginOrNotOpen } from '../../login';
import { combinGoodsInfo, type SpuContext } from '../spu/spuContext';
import type { RetailChooseProps } from './props';
import { DistributionRetailChoose, TYRetailChoose2 } from './RetailChoose';

const { newDetail, unloginNewDetail } = apiControllers.goodsInfoBaseController;

async function load(skuId: string): Promise<SpuContext> {
  const detail = await (isLoginOrNotOpen() ? newDetail : unloginNewDetail)(skuId);
  if (!detail?.goods) throw new Error('gone');
  return { ...(await combinGoodsInfo({ ...detail, goods: detail.goods })), skuId };
}

const asked = jest.fn();
const shown = jest.fn();

/** A screen that owns the goods, and makes everything anew whenever it is drawn. */
function Owner({
  goods,
  of: Chooser = TYRetailChoose2,
  ...props
}: RetailChooseProps & { goods: SpuContext; of?: typeof TYRetailChoose2 }) {
  const [data, setData] = useState(goods);
  const [visible, setVisible] = useState(true);
  return (
    <Chooser
      data={JSON.parse(JSON.stringify(data))}
      visible={visible}
      changeSpecVisible={(next) => {
        shown(next);
        setVisible(next);
      }}
      fetchWithChangeSpec={async (skuId) => {
        asked(skuId);
        setData(await load(skuId));
      }}
      {...props}
    />
  );
}

const open = async (skuId: string, props: Partial<Parameters<typeof Owner>[0]> = {}) => {
  const goods = await load(skuId);
  return render(<Owner goods={goods} {...props} />);
};
const press = (label: string) => fireEvent.press(screen.getByLabelText(label));
const closed = () => waitFor(() => expect(shown).toHaveBeenLastCalledWith(false));
const inCart = async () => (await purchaseNumInfo()).goodsInfos;

let told: unknown[];
const offs: (() => void)[] = [];
beforeEach(() => {
  jest.clearAllMocks();
  told = [];
  offs.push(msg.on('app:tip', ({ text }) => told.push(text)));
  offs.push(msg.on('router: goToNext', (route) => told.push(route)));
});
afterEach(() => {
  for (const off of offs.splice(0)) off();
});

test('the last of several quick choices is loaded, and bought with the count just typed', async () => {
  await logIn();
  await open(known.severalSpecs);
  press('曜石黑');
  press('40');
  press('加入购物车');
  await waitFor(() => expect(screen.getByText('库存 356')).toBeTruthy());
  await waitFor(() => expect(asked).toHaveBeenCalled());
  const [[skuId]] = asked.mock.calls;
  expect(asked).toHaveBeenCalledTimes(1);
  expect(await inCart()).toEqual([]);
  fireEvent.changeText(screen.getByLabelText('数量'), '3');
  press('加入购物车');
  await closed();
  expect(told).toEqual(['加入成功']);
  expect(await inCart()).toEqual([{ goodsInfoId: skuId, buyCount: 3 }]);
});
