import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { formatDay, toDate } from '~/core/util/date';
import { PersonFields } from '~/tykit/biz/account/PersonFields';
import { FormSelect } from '~/tykit/form/FormSelect';
import { Picker } from '~/tykit/pickers/Picker';
import type { ImproveInformationStore } from './store';

const genders = [
  { value: 1, label: '男' },
  { value: 0, label: '女' },
  { value: 2, label: '保密' },
];

/** The date at which the calendar opens if none has been chosen. */
const A_BIRTHDAY = '1990-01-01';

export const InformationForm = Relax<ImproveInformationStore>()(
  ['customerDetail', 'areaInfo', 'changeDetail', 'set'],
  ({ relaxProps: { customerDetail, areaInfo, changeDetail, set } }) => {
    const { birthDay, gender } = customerDetail;
    const chooseDay = () =>
      msg.emit('datePicker:show', {
        date: toDate(birthDay || A_BIRTHDAY),
        minDate: toDate('1900-01-01'),
        maxDate: new Date(),
        confirm: (date) => changeDetail({ birthDay: formatDay(date) }),
      });
    return (
      <PersonFields
        detail={customerDetail}
        areaInfo={areaInfo}
        onChange={changeDetail}
        onRegion={() => set({ pickerShow: true })}
      >
        <FormSelect label="生日" placeholder="请选择" selected={{ value: birthDay }} onPress={chooseDay} />
        <Picker
          data={genders}
          value={gender === undefined ? undefined : [gender]}
          onChange={([value]) => changeDetail({ gender: Number(value) })}
        >
          <FormSelect
            label="性别"
            placeholder="请选择"
            selected={{ value: genders.find(({ value }) => value === gender)?.label }}
          />
        </Picker>
      </PersonFields>
    );
  },
);
