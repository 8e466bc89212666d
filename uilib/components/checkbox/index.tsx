import { LabelCheckbox, type LabelCheckboxProps } from '~/tykit/check/LabelCheckbox';
import { uiStyleVariables as ui } from '~/uilib/variables';

/** The kit's check box in the library's colours. */
export const Checkbox = (props: LabelCheckboxProps) => <LabelCheckbox {...props} color={ui.color_brand} />;
