import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { AddressIncompleteModal } from '~/tykit/biz/address/AddressIncompleteModal';
import { isIncomplete } from '~/tykit/biz/address/incomplete';
import type { Address } from '~/tykit/biz/address/kept';
import { addressDraft, saveAddress, testConsignee } from '~/tykit/biz/address/saving';
import { AddressSelect } from '~/tykit/biz/region/AddressSelect';
import { FindArea } from '~/tykit/biz/region/FindArea';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { FormInput } from '~/tykit/form/FormInput';
import { FormScroll } from '~/tykit/form/FormScroll';
import { FormSelect } from '~/tykit/form/FormSelect';
import { Rows } from '~/tykit/form/Rows';
import { useDraft } from '~/tykit/form/useDraft';
import { validator } from '~/tykit/form/validator';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { useWayOn } from '~/tykit/page/onReturn';

const EMPTY: Address = { consigneeName: '', consigneeNumber: '', deliveryAddress: '', isDefaltAddress: 0 };

/** Adds or edits a delivery address without a map: the region is chosen, the street typed. */
export default function ReceiveAddressEdit({ route: { params } }: ScreenProps<'UserAddressEdit'>) {
  const addressId = params?.addressId;
  if (!addressId) {
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="新增收货地址" />
        <ReceiveAddressEditBody saved={EMPTY} />
      </View>
    );
  }
  return (
    <LoadedPage title="编辑收货地址" load={() => ask('GET /customer/address/:addressId', { addressId })}>
      {(saved) => <ReceiveAddressEditBody saved={saved} />}
    </LoadedPage>
  );
}

function ReceiveAddressEditBody({ saved }: { saved: Address }) {
  const [address, change] = useDraft(addressDraft(saved), saved);
  const [areaInfo, setAreaInfo] = useState('');
  /** The layer that is open above the form. */
  const [layer, setLayer] = useState<'region' | 'notice'>();
  const { provinceId, cityId, areaId, streetId } = address;
  useEffect(() => {
    let isWanted = true;
    void FindArea.addressInfo(provinceId, cityId, areaId, streetId).then(({ addressDetail }) => {
      // The buyer may have chosen another region meanwhile.
      if (isWanted) setAreaInfo(addressDetail);
    });
    return () => {
      isWanted = false;
    };
  }, [provinceId, cityId, areaId, streetId]);

  const close = useWayOn(() => msg.emit('router: back'));
  const submit = async () => {
    const isRight =
      testConsignee(address) &&
      validator(address.provinceId, '所在地区', { required: true }) &&
      validator(address.deliveryAddress, '详细地址', { required: true, minLength: 5, maxLength: 60 });
    if (!isRight) return;
    if (await isIncomplete(address)) setLayer('notice');
    else await saveAddress(address, close);
  };
  const field = (key: 'consigneeName' | 'consigneeNumber' | 'deliveryAddress') => ({
    defaultValue: address[key],
    onChange: (text: string) => change({ [key]: text }),
  });
  return (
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
            numberOfLines={3}
            itemStyle={{ paddingVertical: 8 }}
            onPress={() => setLayer('region')}
          />
          <FormInput label="详细地址" placeholder="街道、楼栋、门牌号等" multiline {...field('deliveryAddress')} />
        </Rows>
      </FormScroll>
      <SubmitBar text="保存" onClick={submit} />
      {layer === 'region' && (
        <AddressSelect
          title="选择地区"
          areaIds={[provinceId, cityId, areaId, streetId]}
          onCancel={() => setLayer(undefined)}
          onSelect={(regions) => {
            FindArea.keepNames(regions);
            const [province, city, area, street] = regions.map(({ addrId }) => addrId);
            change({ provinceId: province, cityId: city, areaId: area, streetId: street });
            setLayer(undefined);
          }}
        />
      )}
      <AddressIncompleteModal visible={layer === 'notice'} onOk={() => setLayer('region')} />
    </>
  );
}
