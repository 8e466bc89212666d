/*
 * Lays a looping pager and a close button over a dark layer. It keeps no open state of its own:
 * the button and the layer's `onBack` both call `changeAnnexMask`, and the preview stays until its
 * owner unmounts it. Without pictures, the layer holds just the button.
 */
import { StyleSheet, useWindowDimensions } from 'react-native';
import { noop } from '~/core/noop';
import { Pager } from '~/uilib/components/pager';
import { Icon } from '../Icon';
import { look } from '../look';
import { Layer } from '../modal/Layer';
import { Tap } from '../Tap';
import { FallbackImage } from './FallbackImage';
import { ossImageUrl } from './ossImageUrl';

interface ImgPreviewProps {
  /** Addresses of the pictures. */
  data?: readonly string[];
  /** Called by the close button and the back key. The owner then removes the preview. */
  changeAnnexMask?: () => void;
}

/** Pictures in full size, over the parent's whole area. */
export function ImgPreview({ data = [], changeAnnexMask = noop }: ImgPreviewProps) {
  // The width sizes the pages and also the requested copies: `ossImageUrl` multiplies it by the
  // pixel ratio, so 390 points at a ratio of 3 ask for `w_1170`.
  const { width, height } = useWindowDimensions();
  return (
    <Layer title="查看图片" onBack={changeAnnexMask} style={styles.mask}>
      {data.length > 0 && (
        <Pager
          loops
          items={data}
          width={width}
          renderPage={(src) => (
            <FallbackImage
              source={ossImageUrl({ src, width })}
              resizeMode="contain"
              draggable={false}
              style={{ height }}
            />
          )}
        />
      )}
      <Tap label="关闭" reach={8} onPress={() => changeAnnexMask()} style={styles.close}>
        <Icon name="close" size={18} />
      </Tap>
    </Layer>
  );
}

/**
 * The radius of 15 is half the button's side of 30, which makes it a circle.
 */
const styles = StyleSheet.create({
  mask: { zIndex: 1_000, backgroundColor: 'rgba(0, 0, 0, 0.7)' },
  close: {
    position: 'absolute',
    top: 50,
    right: 25,
    width: 30,
    height: 30,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.hairline,
  },
});
