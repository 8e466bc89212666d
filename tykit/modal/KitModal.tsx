import { theme } from '~/core/theme';
import { ModalDesign } from '~/uilib/components/modal/ModalDesign';
import type { ModalProps } from '~/uilib/components/modal/modalProps';

const accent = theme.getThemeColor();
const palette = { accent, warningAlign: 'left', tipButton: accent } as const;

/** The dialog family in the mall's colours. */
export const KitModal = (props: ModalProps) => <ModalDesign {...props} palette={palette} />;
