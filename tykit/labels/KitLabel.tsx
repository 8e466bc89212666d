import { theme } from '~/core/theme';
import { LabelDesign, type LabelProps } from '~/uilib/components/label/LabelDesign';
import { gradient } from '../gradient';

const accent = theme.getThemeColor();

const looks = {
  default: { color: accent, border: accent },
  red: { color: '#FFFFFF', gradient: gradient('#EE4444', '#C92E40') },
  gold: { color: theme.getThemeTextColor(), gradient: gradient(...theme.getLinearColor()) },
  green: { color: '#FFFFFF', gradient: gradient('#6BE653', '#00C25A') },
  other: { border: '#D87615' },
};

/** The tag in the mall's colours. */
export const KitLabel = (props: LabelProps) => <LabelDesign {...props} looks={looks} />;
