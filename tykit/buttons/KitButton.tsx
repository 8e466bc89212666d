import { noop } from '~/core/noop';
import { theme } from '~/core/theme';
import { ButtonDesign, type ButtonProps, buttonLooks } from '~/uilib/components/button/ButtonDesign';
import { gradient } from '../gradient';
import { Icon, type IconName } from '../Icon';
import { look } from '../look';
import { useClickGuard } from './useClickGuard';

const accent = theme.getThemeColor();

const looks = buttonLooks({
  accent,
  tint: `${accent}14`,
  onPrimary: theme.getThemeTextColor(),
  primary: gradient(...theme.getLinearColor()),
  gold: gradient('#FFD119', '#FFA200'),
  white: gradient('rgba(255, 255, 255, 0.8)', 'rgba(255, 255, 255, 1)'),
  grey: gradient('#E6E6E6', '#CCCCCC'),
});

/** Looks like a `KitButton`, and says what a press on its card does. The card is a button itself, so it can't hold one. */
export const DrawnButton = (props: Pick<ButtonProps, 'type' | 'size' | 'children'>) => (
  <ButtonDesign {...props} isDrawn looks={looks} />
);

/** The button design in the mall's colours. */
export function KitButton({ icon, onPress = noop, ...props }: ButtonProps & { icon?: IconName }) {
  const { busy, press } = useClickGuard(onPress);
  return (
    <ButtonDesign
      {...props}
      isBusy={busy}
      onPress={press}
      looks={looks}
      icon={icon && <Icon name={icon} size={16} color={props.type === 'grey' ? look.ink : theme.getThemeTextColor()} />}
    />
  );
}
