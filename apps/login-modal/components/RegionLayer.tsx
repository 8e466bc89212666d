import { Relax } from '~/core/state/store';
import { RegionPanel } from '~/tykit/biz/account/PersonFields';
import type { LoginModalStore } from '../store';

/** Chooses the region where the account's owner lives. */
export const RegionLayer = Relax<LoginModalStore>()(
  ['pickerShow', 'customerDetail', 'changeCustomerDetail', 'set'],
  ({ relaxProps: { pickerShow, customerDetail, changeCustomerDetail, set } }) =>
    pickerShow && (
      <RegionPanel
        detail={customerDetail}
        onClose={() => set({ pickerShow: false })}
        onChoose={(region, areaInfo) => {
          changeCustomerDetail(region);
          set({ areaInfo });
        }}
      />
    ),
);
