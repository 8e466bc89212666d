import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { FallbackImage } from '~/tykit/image/FallbackImage';
import { ossImageUrl } from '~/tykit/image/ossImageUrl';
import { look } from '~/tykit/look';
import { Modal } from '~/tykit/modal/Modal';
import { RoundClose } from '~/tykit/modal/RoundClose';
import { Tap } from '~/tykit/Tap';

interface PopupModalProps {
  isModalFlag?: boolean;
  /** The advert's picture. */
  imgUrl?: string;
  /** Follows the advert's link. "default": it leads nowhere, and the advert stays. */
  link: () => Promise<unknown>;
  /** The page's next advert. */
  nextPopupId?: string | number;
  handleClose: (nextPopupId?: string | number) => void;
}

/** An advert over the page. It can be closed as soon as its picture is there, or is known to be missing. */
export function PopupModal({ isModalFlag, imgUrl, link, nextPopupId, handleClose }: PopupModalProps) {
  const [isImageLoaded, setImageLoaded] = useState(false);
  const { width } = useWindowDimensions();
  if (!isModalFlag) return null;
  const size = { width: (350 * width) / 375, height: (500 * width) / 375 };
  const close = () => handleClose(nextPopupId);
  const follow = async () => {
    const result = await link().catch(() => 'default');
    if (result !== 'default') close();
  };
  const ready = () => setImageLoaded(true);
  return (
    <Modal transparent onRequestClose={close}>
      {/* A browser gives the focus to the first that takes it, and would draw a frame around the advert. */}
      <View tabIndex={-1} style={styles.mask}>
        <Tap label="查看活动" onPress={follow}>
          <FallbackImage
            source={imgUrl && ossImageUrl({ src: imgUrl, ...size })}
            resizeMode="contain"
            style={size}
            onLoad={ready}
            onError={ready}
          />
        </Tap>
        <View style={{ height: 60 }}>{isImageLoaded && <RoundClose onPress={close} />}</View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  mask: {
    outlineWidth: 0,
    outlineStyle: 'solid',
    flex: 1,
    backgroundColor: look.dim,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
