import { View } from 'react-native';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { formatDay, toDate } from '~/core/util/date';
import { isEnterpriseCustomer } from '~/tykit/biz/account/loggedIn';
import { FormInput } from '~/tykit/form/FormInput';
import { rowStyles } from '~/tykit/form/FormRow';
import { FormScroll } from '~/tykit/form/FormScroll';
import { FormSelect } from '~/tykit/form/FormSelect';
import { Rows } from '~/tykit/form/Rows';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Picture } from '~/tykit/Picture';
import { Picker } from '~/tykit/pickers/Picker';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { UserInfoStore } from '../store';

const genders = [
  { value: 0, label: '女' },
  { value: 1, label: '男' },
  { value: 2, label: '保密' },
];
/** Lets long addresses wrap. */
const long = { numberOfLines: 3, itemStyle: { paddingVertical: 8 } } as const;
const alignRight = { textAlign: 'right' } as const;

/** The fields of the profile. */
export const UserInfoForm = Relax<UserInfoStore>()(
  ['userInfo', 'areaName', 'setUserInfo', 'changePickerShow'],
  ({ relaxProps: { userInfo = {}, areaName, setUserInfo, changePickerShow } }) => {
    const { headImg, customerName, contactName, gender, birthDay, customerAddress, idNumber } = userInfo;
    const chooseDay = () =>
      msg.emit('datePicker:show', {
        date: toDate(birthDay || '1990-01-01'),
        minDate: toDate('1900-01-01'),
        maxDate: new Date(),
        confirm: (date) => setUserInfo({ birthDay: formatDay(date) }),
      });
    return (
      <FormScroll style={{ flex: 1 }}>
        <Rows>
          <Tap
            label="头像"
            onPress={() => msg.emit('router: goToNext', { routeName: 'UserInfoAvatar' })}
            style={[rowStyles.row, { height: 72 }]}
          >
            <Text style={{ flex: 1 }}>头像</Text>
            <View style={{ width: 52, height: 52, marginRight: 4, borderRadius: 26, overflow: 'hidden' }}>
              {headImg ? (
                <TYImage src={headImg} style={{ width: 52, height: 52 }} />
              ) : (
                <Picture of="person" size={52} />
              )}
            </View>
            <Icon name="next" size={12} color={look.soft} />
          </Tap>
          <FormInput
            label="姓名"
            placeholder="请填写姓名"
            maxLength={15}
            defaultValue={customerName}
            onChange={(text) => setUserInfo({ customerName: text })}
            rightTextInputStyle={alignRight}
          />
          <FormSelect
            label="昵称"
            placeholder="请填写昵称"
            selected={{ value: contactName }}
            onPress={() => msg.emit('router: goToNext', { routeName: 'UserInfoNickEdit', customerName: contactName })}
          />
          <Picker
            title="性别"
            data={genders}
            value={gender === undefined ? [] : [Number(gender)]}
            onChange={([chosen]) => setUserInfo({ gender: Number(chosen) })}
          >
            <FormSelect
              label="性别"
              placeholder="请选择"
              selected={{ value: genders.find(({ value }) => value === Number(gender ?? -1))?.label }}
            />
          </Picker>
          <FormSelect
            label="生日"
            placeholder="请选择"
            selected={{ value: birthDay?.slice(0, 10) }}
            onPress={chooseDay}
          />
          <FormInput
            label="身份证号"
            placeholder="选填"
            maxLength={18}
            keyboardType="ascii-capable"
            defaultValue={idNumber}
            onChange={(text) => setUserInfo({ idNumber: text })}
            rightTextInputStyle={alignRight}
          />
        </Rows>
        <Rows>
          <FormSelect
            label="所在地区"
            placeholder="请选择"
            selected={{ value: areaName }}
            {...long}
            onPress={() => changePickerShow(true)}
          />
          <FormSelect
            label="详细地址"
            placeholder="请填写详细地址"
            selected={{ value: customerAddress }}
            {...long}
            onPress={() => msg.emit('router: goToNext', { routeName: 'UserInfoAddressEdit', customerAddress })}
          />
        </Rows>
        {isEnterpriseCustomer() && (
          <Rows>
            <FormSelect label="公司信息" onPress={() => msg.emit('router: goToNext', { routeName: 'CompanyInfo' })} />
          </Rows>
        )}
      </FormScroll>
    );
  },
);
