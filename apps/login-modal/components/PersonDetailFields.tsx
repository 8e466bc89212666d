import { View } from 'react-native';
import { noop, Relax } from '../../../core/state/store';
import { PersonFields } from '../../../tykit/biz/account/PersonFields';
import type { PersonDetail } from '../../../tykit/biz/account/records';
import { look } from '../../../tykit/look';
import type { LoginModalStore } from '../store';

export const PersonDetailFields = Relax<LoginModalStore>()(
  { customerDetail: 'customerDetail', areaInfo: 'areaInfo', changeCustomerDetailField: noop, changePickerShow: noop },
  ({ relaxProps: { customerDetail, areaInfo, changeCustomerDetailField, changePickerShow } }) => (
    <View style={{ marginHorizontal: -look.edge }}>
      <PersonFields
        detail={customerDetail.toObject() as PersonDetail}
        areaInfo={areaInfo}
        onChange={changeCustomerDetailField}
        onRegion={() => changePickerShow(true)}
      />
    </View>
  ),
);
