import { useIsUploading } from '../upload/underWay';
import { BottomBar } from './BottomBar';
import { Submit } from './Submit';
import type { ClickAction } from './useClickGuard';

interface SubmitBarProps {
  text: string;
  disabled?: boolean;
  /** Looks disabled. A press still runs `onClick`, which may say why. */
  isPale?: boolean;
  onClick: ClickAction;
}

/** A form's one button, at the bottom of the screen. */
export const SubmitBar = ({ text, disabled, isPale, onClick }: SubmitBarProps) => (
  <BottomBar>
    <Submit
      text={text}
      disabled={useIsUploading() || disabled}
      isLinear
      colors={isPale ? ['#E6E6E6', '#CCCCCC'] : undefined}
      aotuFixed
      boxStyle={{ height: 44, borderRadius: 22 }}
      btnTextStyle={{ fontSize: 16 }}
      onClick={onClick}
    />
  </BottomBar>
);
