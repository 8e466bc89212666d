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
  /** The address of the advert's picture. */
  imgUrl?: string;
  /** Opens the advert's link. If that leads nowhere it returns "default", and the advert stays open. */
  link: () => Promise<unknown>;
  /** The id of the page's next advert. */
  nextPopupId?: string | number;
  handleClose: (nextPopupId?: string | number) => void;
}

/** An advert over the page. The close button appears once the picture has loaded or failed. */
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
    <Modal title="活动" transparent onRequestClose={close}>
      {/* Browsers focus the first element that accepts it. Without this, they would draw a focus ring around the advert. */}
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
