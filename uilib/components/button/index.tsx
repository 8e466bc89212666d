import { Image } from '~/tykit/image/Image';
import type { ImageSource } from '~/tykit/image/imageProps';
import { uiStyleVariables as ui } from '~/uilib/variables';
import { ButtonDesign, type ButtonProps, buttonLooks } from './ButtonDesign';

const looks = buttonLooks({
  accent: ui.color_brand,
  tint: 'rgba(255, 102, 0, .08)',
  onPrimary: ui.color_white,
  primary: ui.color_gradient_primary,
  gold: ui.color_gradient_second,
  white: ui.color_gradient_opacity,
  grey: ui.color_gradient_grey,
});

/** The library's button. The kit has the same one in the mall's colours: `KitButton`. */
export function Button({ icon, ...props }: ButtonProps & { icon?: ImageSource | number | string }) {
  return (
    <ButtonDesign
      {...props}
      looks={looks}
      icon={icon ? <Image source={icon} style={{ width: '100%', height: '100%' }} /> : undefined}
    />
  );
}
