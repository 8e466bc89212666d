import { noop, Relax } from '../../../core/state/store';
import { AddressSelect } from '../../../tykit/AddressSelect';
import type { LoginModalStore } from '../store';

/** Where the account's owner lives. */
export const RegionPanel = Relax<LoginModalStore>()(
  {
    pickerShow: 'pickerShow',
    customerDetail: 'customerDetail',
    getArea: noop,
    setAreaInfo: noop,
    changePickerShow: noop,
  },
  ({ relaxProps: { pickerShow, customerDetail, getArea, setAreaInfo, changePickerShow } }) =>
    pickerShow && (
      <AddressSelect
        title="地址选择"
        areaIds={(['provinceId', 'cityId', 'areaId', 'streetId'] as const).map((level) => customerDetail.get(level))}
        onCancel={() => changePickerShow(false)}
        onSelect={(regions) => {
          getArea(regions.map(({ addrId }) => addrId));
          changePickerShow(false);
          setAreaInfo(regions.map(({ addrName }) => `${addrName} `).join(''));
        }}
      />
    ),
);
