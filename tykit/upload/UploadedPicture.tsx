import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '../Icon';
import { TYImage } from '../image/TYImage';
import { look } from '../look';
import { Tap } from '../Tap';

interface UploadedPictureProps extends Pick<ComponentProps<typeof TYImage>, 'src' | 'resizeMode' | 'style'> {
  /** Names the cross for screen readers. */
  removeLabel: string;
  /** Without it there is no cross. */
  onRemove?: () => void;
}

/** An uploaded picture with a cross that removes it. A tap on the picture shows it over the whole screen. */
export const UploadedPicture = ({ removeLabel, onRemove, ...picture }: UploadedPictureProps) => (
  <View style={{ alignSelf: 'flex-start' }}>
    <TYImage zoom {...picture} />
    {onRemove && (
      <Tap label={removeLabel} reach={10} onPress={onRemove} style={styles.remove}>
        <Icon name="close" size={12} color="#FFFFFF" />
      </Tap>
    )}
  </View>
);

const styles = StyleSheet.create({
  remove: {
    position: 'absolute',
    top: -8,
    right: -8,
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.dim,
  },
});
