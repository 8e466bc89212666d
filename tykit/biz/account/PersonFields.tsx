import type { ReactNode } from 'react';
import type { PersonDetail } from '~/api/records/account';
import { session } from '~/core/session';
import { FormInput } from '~/tykit/form/FormInput';
import { FormSelect } from '~/tykit/form/FormSelect';
import { AddressSelect } from '../region/AddressSelect';

interface PersonFieldsProps {
  detail: PersonDetail;
  /** The chosen region as text. */
  areaInfo: string;
  onChange: (change: PersonDetail) => void;
  onRegion: () => void;
  /** More rows, after the name. */
  children?: ReactNode;
}

/** The fields for the name, the address and the contact of an account. */
export function PersonFields({ detail, areaInfo, onChange, onRegion, children }: PersonFieldsProps) {
  const field = (name: keyof PersonDetail) => ({
    defaultValue: String(detail[name] ?? ''),
    onChange: (value: string) => onChange({ [name]: value }),
  });
  return (
    <>
      <FormInput
        required
        requiredPosition="left"
        label="昵称"
        placeholder="请填写您的称呼或您公司的名称"
        autoFocus={session.keyBoardShow}
        {...field('customerName')}
      />
      {children}
      <FormSelect label="所在地区" placeholder="请选择所在地区" selected={{ value: areaInfo }} onPress={onRegion} />
      <FormInput label="详细地址" placeholder="请填写详细地址" maxLength={60} {...field('customerAddress')} />
      <FormInput required requiredPosition="left" label="联系人" placeholder="请输入" {...field('contactName')} />
      <FormInput
        required
        requiredPosition="left"
        label="联系人电话"
        placeholder="请填写联系人常用手机号"
        type="tel"
        maxLength={11}
        {...field('contactPhone')}
      />
    </>
  );
}

interface RegionPanelProps {
  detail: PersonDetail;
  onClose: () => void;
  /** The region, and its names as text. */
  onChoose: (region: PersonDetail, text: string) => void;
}

/** The region of the address, over the whole screen. */
export const RegionPanel = ({ detail, onClose, onChoose }: RegionPanelProps) => (
  <AddressSelect
    title="地址选择"
    areaIds={[detail.provinceId, detail.cityId, detail.areaId, detail.streetId]}
    onCancel={onClose}
    onSelect={(regions) => {
      const [provinceId, cityId, areaId, streetId] = regions.map(({ addrId }) => addrId);
      onChoose({ provinceId, cityId, areaId, streetId }, regions.map(({ addrName }) => `${addrName} `).join(''));
      onClose();
    }}
  />
);
