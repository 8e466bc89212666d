import { Picker, type PickerProps } from '~/tykit/pickers/Picker';
import { industryList } from './industries';
import { natures } from './natures';

type EnterprisePickerProps = Partial<PickerProps> & Pick<PickerProps, 'children'>;

const sizes = ['1-49', '50-99', '100-499', '500-999', '1000以上'].map((label, value) => ({ value, label }));

/** The nature of a company (`businessNatureType`). */
export const PhysiquePicker = (props: EnterprisePickerProps) => <Picker data={natures} {...props} />;

/** How many people a company employs (`businessEmployeeNum`). */
export const BusinessEmployeeNumPicker = (props: EnterprisePickerProps) => <Picker data={sizes} {...props} />;

/** A company's industry (`businessIndustryType`). */
export const BusinessIndustryPicker = (props: EnterprisePickerProps) => <Picker data={industryList} {...props} />;
