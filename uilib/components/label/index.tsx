import { uiStyleVariables as ui } from '~/uilib/variables';
import { LabelDesign, type LabelProps } from './LabelDesign';

const looks = {
  default: { color: ui.color_brand, border: ui.color_brand },
  red: { color: ui.color_white, gradient: ui.color_gradient_red },
  gold: { color: ui.color_white, gradient: ui.color_gradient_primary },
  green: { color: ui.color_white, gradient: ui.color_gradient_green },
  other: {},
};

/** The library's tag. The kit has the same one in the mall's colours: `KitLabel`. */
export const Label = (props: LabelProps) => <LabelDesign {...props} looks={looks} />;
