import { useState } from 'react';
import { ask } from '~/api/ask';
import type { RetailChooseProps } from '~/tykit/biz/choose/retail/props';
import { TYRetailChoose2 } from '~/tykit/biz/choose/retail/RetailChoose';
import { recommendSpuLoader } from '~/tykit/biz/recommend/recommendSpuLoader';
import { KitButton } from '~/tykit/buttons/KitButton';
import type { Sample } from './sample';

/** The activities that the SKU is sold in, asked for as the goods page does. */
async function activities(skuId: string): Promise<Partial<RetailChooseProps>> {
  const goodsId = skuId.slice(0, 4);
  const [rushes, appointment] = await Promise.all([
    ask('GET /flashsalebase/:goodsId/isInProgress', { goodsId }),
    ask('GET /appointmentsale/:skuId/isInProgress', { skuId }),
  ]);
  const flashsaleGoods = rushes.context?.flashSaleGoodsVOS?.find(({ goodsInfoId }) => goodsInfoId === skuId);
  return {
    flashsaleGoods,
    flashsaleGoodsFlag: Boolean(flashsaleGoods),
    appointmentSaleVO: appointment.context?.appointmentSaleVO,
  };
}

/** Holds the goods and loads another SKU when it is chosen, as lists and goods pages do around the chooser. */
function Chooser({ skuId, ...props }: RetailChooseProps & { skuId: string }) {
  const [shown, setShown] = useState<RetailChooseProps>({});
  const show = async (id: string) => {
    const [data, activity] = await Promise.all([recommendSpuLoader.querySpuAndOpenSpec(id), activities(id)]);
    if (data) setShown({ ...activity, data, visible: true });
  };
  return (
    <>
      <KitButton size="middle" type="light" onPress={() => show(skuId)}>
        打开
      </KitButton>
      <TYRetailChoose2
        {...props}
        {...shown}
        fetchWithChangeSpec={show}
        changeSpecVisible={(visible) => setShown((now) => ({ ...now, visible }))}
      />
    </>
  );
}

const sample = (title: string, skuId: string, props: RetailChooseProps = {}): Sample => ({
  title: `规格选择：${title}`,
  view: <Chooser skuId={skuId} {...props} />,
});

export const chooser: Sample[] = [
  sample('两种规格', '9002001'),
  sample('无规格', '9001001'),
  sample('列表加购', '9002001', { openType: '3' }),
  sample('详情确定', '9002001', { openType: '1' }),
  sample('售罄', '9003001', { openType: '3' }),
  sample('限购', '9004001'),
  sample('起售', '9005001'),
  sample('秒杀', '9006001'),
  sample('全款预售', '9007001'),
  sample('定金预售', '9008001'),
  sample('预约', '9009001'),
  sample('积分加价', '9011001'),
  sample('二百个规格', '9012001'),
  sample('企业价', '9013001'),
  sample('虚拟商品', '9019001'),
  sample('周期购', '9020001'),
  sample('促销任选', '9022001'),
  sample('购物车改规格', '9002001', { source: '1', modalType: 'purchaseOrder' }),
];
