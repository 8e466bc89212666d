import { type ReactNode, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Icon } from '../Icon';
import { TYImage } from '../image/TYImage';
import { look } from '../look';
import { Tap } from '../Tap';

interface PictureStripProps {
  /** The addresses of the pictures. */
  pictures: readonly string[];
  /** Names the pictures for screen readers. */
  label: string;
  onRemove: (index: number) => void;
  /** Called with the index of the tapped picture, which the owner then shows. Without it a tap does nothing. */
  onOpen?: (index: number) => void;
  /** Shown after the last picture. */
  children?: ReactNode;
}

/** Uploaded pictures side by side, each with a button that removes it. */
export function PictureStrip({ pictures, label, onRemove, onOpen, children }: PictureStripProps) {
  const strip = useRef<ScrollView>(null);
  const { length } = pictures;
  useEffect(() => {
    if (length) strip.current?.scrollToEnd({ animated: false });
  }, [length]);
  return (
    <ScrollView ref={strip} horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
      {pictures.map((src, index) => (
        <View key={index}>
          <Tap label={`${label}${index + 1}`} disabled={!onOpen} onPress={() => onOpen?.(index)}>
            <TYImage src={src} resizeMode="cover" style={styles.picture} />
          </Tap>
          <Tap label={`删除${label}${index + 1}`} reach={8} onPress={() => onRemove(index)} style={styles.remove}>
            <Icon name="clear" size={16} color={look.soft} />
          </Tap>
        </View>
      ))}
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  strip: { paddingHorizontal: look.edge, paddingBottom: look.edge, paddingTop: 8, gap: 12 },
  picture: { width: 56, height: 56, borderRadius: 6 },
  remove: { position: 'absolute', top: -8, right: -8, borderRadius: 8, backgroundColor: look.card },
});
