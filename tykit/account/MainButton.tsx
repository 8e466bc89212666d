import { Submit } from '../buttons/Submit';
import type { ClickAction } from '../buttons/useClickGuard';
import { look } from '../look';

interface MainButtonProps {
  text: string;
  onClick: ClickAction;
  disabled?: boolean;
  id?: string;
}

/** The one filled button of a form. */
export const MainButton = ({ id, disabled, ...props }: MainButtonProps) => (
  <Submit
    {...props}
    disabled={disabled}
    accessibilityLabel={id}
    isLinear
    aotuFixed
    boxStyle={{ height: 48, borderRadius: 24, marginTop: 32 }}
    disabledBoxStyle={{ opacity: 0.6 }}
    btnTextStyle={{ fontSize: 16, ...(disabled && { color: look.hairline }) }}
  />
);
