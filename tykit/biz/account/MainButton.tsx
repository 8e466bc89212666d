import { Submit } from '~/tykit/buttons/Submit';
import type { ClickAction } from '~/tykit/buttons/useClickGuard';
import { look } from '~/tykit/look';
import { useIsUploading } from '~/tykit/upload/underWay';

interface MainButtonProps {
  text: string;
  onClick: ClickAction;
  disabled?: boolean;
  id?: string;
}

/** A disabled button may say why it is disabled. Such a long text needs a smaller font. */
const sizeOf = (text: string) => (text.length > 10 ? 12 : 16);

/** The one filled button of a form. */
export const MainButton = ({ id, disabled, ...props }: MainButtonProps) => (
  <Submit
    {...props}
    disabled={useIsUploading() || disabled}
    accessibilityLabel={id}
    isLinear
    aotuFixed
    boxStyle={{ height: 48, borderRadius: 24, marginTop: 32 }}
    disabledBoxStyle={{ opacity: 0.6 }}
    btnTextStyle={{ fontSize: sizeOf(props.text), ...(disabled && { color: look.hairline }) }}
  />
);
