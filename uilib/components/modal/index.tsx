import { Image } from '~/tykit/image/Image';
import type { ImageSource } from '~/tykit/image/imageProps';
import { uiStyleVariables as ui } from '~/uilib/variables';
import { ModalDesign } from './ModalDesign';
import type { ModalProps } from './modalProps';

const palette = { accent: ui.color_brand, warningAlign: 'center' } as const;

/** The library's dialog. The kit has the same one in the mall's colours: `KitModal`. */
export function Modal({ icon, ...props }: ModalProps & { icon?: ImageSource | number | string }) {
  return (
    <ModalDesign
      {...props}
      palette={palette}
      icon={icon ? <Image source={icon} style={{ width: 24, height: 24 }} /> : undefined}
    />
  );
}
