import { View } from 'react-native';
import { Relax } from '~/core/state/store';
import { PersonFields } from '~/tykit/biz/account/PersonFields';
import { look } from '~/tykit/look';
import type { LoginModalStore } from '../store';

export const PersonDetailFields = Relax<LoginModalStore>()(
  ['customerDetail', 'areaInfo', 'changeCustomerDetail', 'set'],
  ({ relaxProps: { customerDetail, areaInfo, changeCustomerDetail, set } }) => (
    <View style={{ marginHorizontal: -look.edge }}>
      <PersonFields
        detail={customerDetail}
        areaInfo={areaInfo}
        onChange={changeCustomerDetail}
        onRegion={() => set({ pickerShow: true })}
      />
    </View>
  ),
);
