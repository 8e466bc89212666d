import { noop, Relax } from '../../../core/state/store';
import { RegionPanel } from '../../../tykit/biz/account/PersonFields';
import type { PersonDetail } from '../../../tykit/biz/account/records';
import type { LoginModalStore } from '../store';

/** Where the account's owner lives. */
export const RegionLayer = Relax<LoginModalStore>()(
  {
    pickerShow: 'pickerShow',
    customerDetail: 'customerDetail',
    getArea: noop,
    setAreaInfo: noop,
    changePickerShow: noop,
  },
  ({ relaxProps: { pickerShow, customerDetail, getArea, setAreaInfo, changePickerShow } }) =>
    pickerShow && (
      <RegionPanel
        detail={customerDetail.toObject() as PersonDetail}
        onClose={() => changePickerShow(false)}
        onChoose={(ids, text) => {
          getArea(ids);
          setAreaInfo(text);
        }}
      />
    ),
);
