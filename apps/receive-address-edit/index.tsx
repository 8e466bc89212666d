import { useCallback, useEffect, useState } from 'react';
import { View } from 'react-native';
import { ask } from '~/api/ask';
import { succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { SubmitBar } from '~/tykit/biz/account/SubmitBar';
import { AddressIncompleteModal } from '~/tykit/biz/address/AddressIncompleteModal';
import { isIncomplete } from '~/tykit/biz/address/incomplete';
import type { Address } from '~/tykit/biz/address/kept';
import { saveAddress, testConsignee } from '~/tykit/biz/address/saving';
import { AddressSelect } from '~/tykit/biz/region/AddressSelect';
import { FindArea } from '~/tykit/biz/region/FindArea';
import { FormInput } from '~/tykit/form/FormInput';
import { FormScroll } from '~/tykit/form/FormScroll';
import { FormSelect } from '~/tykit/form/FormSelect';
import { Rows } from '~/tykit/form/Rows';
import { validator } from '~/tykit/form/validator';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';

const EMPTY: Address = { consigneeName: '', consigneeNumber: '', deliveryAddress: '', isDefaltAddress: 0 };

/** Writes a delivery address without a map: its region is chosen, its street typed. */
export default function ReceiveAddressEdit({ route: { params } }: ScreenProps<'UserAddressEdit'>) {
  const addressId = params?.addressId;
  const [address, setAddress] = useState<Address | undefined>(addressId ? undefined : EMPTY);
  const [areaInfo, setAreaInfo] = useState('');
  const [isFailed, setFailed] = useState(false);
  /** What lies over the form. */
  const [layer, setLayer] = useState<'region' | 'notice'>();

  const load = useCallback(async () => {
    if (!addressId) return;
    const answer = await ask('GET /customer/address/:addressId', { addressId });
    setFailed(!succeeded(answer));
    if (!succeeded(answer)) return;
    const { provinceId, cityId, areaId, streetId } = answer.context;
    setAddress(answer.context);
    setAreaInfo((await FindArea.addressInfo(provinceId, cityId, areaId, streetId)).addressDetail);
  }, [addressId]);
  useEffect(() => void load(), [load]);

  const submit = async () => {
    if (!address) return;
    const isRight =
      testConsignee(address) &&
      validator(address.provinceId, '所在地区', { required: true }) &&
      validator(address.deliveryAddress, '详细地址', { required: true, minLength: 5, maxLength: 60 });
    if (!isRight) return;
    const mustComplete = await isIncomplete(address);
    if (mustComplete) setLayer('notice');
    if (mustComplete === false) await saveAddress(address);
  };
  const field = (key: 'consigneeName' | 'consigneeNumber' | 'deliveryAddress') => ({
    defaultValue: address?.[key],
    onChange: (text: string) => setAddress((now) => ({ ...now, [key]: text })),
  });
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title={addressId ? '编辑收货地址' : '新增收货地址'} />
      {isFailed && <LoadFailed onRetry={() => void load()} />}
      {address && !isFailed && (
        <>
          <FormScroll>
            <Rows>
              <FormInput label="收货人" placeholder="请填写收货人姓名" maxLength={15} {...field('consigneeName')} />
              <FormInput
                label="手机号码"
                placeholder="请填写收货人手机号"
                type="tel"
                maxLength={11}
                {...field('consigneeNumber')}
              />
              <FormSelect
                label="所在地区"
                placeholder="请选择"
                selected={{ value: areaInfo }}
                onPress={() => setLayer('region')}
              />
              <FormInput label="详细地址" placeholder="街道、楼栋、门牌号等" multiline {...field('deliveryAddress')} />
            </Rows>
          </FormScroll>
          <SubmitBar text="保存" onClick={submit} />
        </>
      )}
      {layer === 'region' && (
        <AddressSelect
          title="选择地区"
          areaIds={[address?.provinceId, address?.cityId, address?.areaId, address?.streetId]}
          onCancel={() => setLayer(undefined)}
          onSelect={(regions) => {
            const [provinceId, cityId, areaId, streetId] = regions.map(({ addrId }) => addrId);
            setAddress((now) => ({ ...now, provinceId, cityId, areaId, streetId }));
            setAreaInfo(regions.map(({ addrName }) => addrName).join(''));
            setLayer(undefined);
          }}
        />
      )}
      <AddressIncompleteModal visible={layer === 'notice'} onOk={() => setLayer('region')} />
    </View>
  );
}
