import { Relax } from '~/core/state/store';
import { ConsigneeCard } from '~/tykit/biz/orders/ConsigneeCard';
import type { PointsOrderConfirmStore } from '../store';

/** The delivery address, with a way to choose another one. */
export const PointsOrderAddressCard = Relax<PointsOrderConfirmStore>()(
  ['defaultAddr', 'addressState', 'needComplete', 'chooseAddress', 'loadAddress'],
  ({ relaxProps: { defaultAddr, addressState, needComplete, chooseAddress, loadAddress } }) => {
    const choose = () => void chooseAddress();
    const { deliveryAddressId, deliveryAddress = '', houseNum = '', consigneeName, consigneeNumber } = defaultAddr;
    if (!deliveryAddressId && addressState === 'awaited') return <ConsigneeCard address=" " />;
    if (!deliveryAddressId && addressState === 'failed')
      return <ConsigneeCard address="收货地址获取失败" name="点击重试" onPress={() => void loadAddress()} />;
    if (!deliveryAddressId) return <ConsigneeCard address="地址为空" name="点击新增收货地址" onPress={choose} />;
    return (
      <ConsigneeCard
        address={deliveryAddress + houseNum}
        name={consigneeName}
        phone={consigneeNumber}
        note={needComplete ? '请完善收货地址' : undefined}
        onPress={choose}
      />
    );
  },
);
