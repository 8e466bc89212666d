import { View } from 'react-native';
import { noop, Relax } from '../../../core/state/store';
import type { PersonDetail } from '../../../tykit/account/records';
import { FormInput } from '../../../tykit/form/FormInput';
import { FormSelect } from '../../../tykit/form/FormSelect';
import { look } from '../../../tykit/look';
import type { LoginModalStore } from '../store';

/** Whose account it is, and where to reach them. */
export const PersonDetailFields = Relax<LoginModalStore>()(
  { customerDetail: 'customerDetail', areaInfo: 'areaInfo', changeCustomerDetailField: noop, changePickerShow: noop },
  ({ relaxProps: { customerDetail, areaInfo, changeCustomerDetailField, changePickerShow } }) => {
    const field = (name: keyof PersonDetail) => ({
      defaultValue: String(customerDetail.get(name) ?? ''),
      onChange: (value: string) => changeCustomerDetailField({ field: name, value }),
    });
    return (
      <View style={{ marginHorizontal: -look.edge }}>
        <FormInput required label="名称" placeholder="请填写您的称呼" maxLength={15} {...field('customerName')} />
        <FormSelect
          label="所在地区"
          placeholder="请选择所在地区"
          selected={{ value: areaInfo }}
          onPress={() => changePickerShow(true)}
        />
        <FormInput label="详细地址" placeholder="请填写详细地址" maxLength={60} {...field('customerAddress')} />
        <FormInput required label="联系人" placeholder="请输入" maxLength={15} {...field('contactName')} />
        <FormInput
          required
          label="联系人电话"
          placeholder="请填写常用手机号"
          type="tel"
          maxLength={11}
          {...field('contactPhone')}
        />
      </View>
    );
  },
);
