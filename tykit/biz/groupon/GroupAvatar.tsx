import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Picture } from '~/tykit/Picture';

/** The picture of a member of a buying group. */
export const GroupAvatar = ({ src, size }: { src?: string; size: number }) =>
  src ? (
    <TYImage
      src={src}
      resizeMode="cover"
      style={{ width: size, height: size, borderRadius: size / 2, backgroundColor: look.muted }}
    />
  ) : (
    <Picture of="person" size={size} />
  );
