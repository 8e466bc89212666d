import { StyleSheet } from 'react-native';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Carousel } from '~/tykit/slider/Carousel';
import { Tap } from '~/tykit/Tap';

export interface Banner {
  picture?: string;
  /** Without it a tap does nothing. */
  open?: () => unknown;
}

/** The adverts of a channel as a carousel. */
export const Banners = ({ banners, height }: { banners: readonly Banner[]; height: number }) => (
  <Carousel
    items={banners}
    renderItem={({ picture, open }) => (
      <Tap label="查看活动" disabled={!open} onPress={() => void open?.()} style={styles.banner}>
        <TYImage src={picture} style={{ width: '100%', height }} />
      </Tap>
    )}
  />
);

const styles = StyleSheet.create({ banner: { borderRadius: look.radius, overflow: 'hidden' } });
