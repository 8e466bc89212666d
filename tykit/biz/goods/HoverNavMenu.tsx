import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { HoverNavItem } from '~/api/records/system';
import { imageAddress } from '~/core/imageAddress';
import { parseJson } from '~/core/util/text';
import { Image } from '~/tykit/image/Image';
import { look } from '~/tykit/look';
import { Beside } from '~/tykit/modal/Beside';
import { Layer } from '~/tykit/modal/Layer';
import { KEYS_TOP } from '~/tykit/slider/SliderTabs';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { type LinkRecord, link } from '../adverts/link';

interface HoverNavMenuProps {
  menuList: readonly HoverNavItem[];
  changeShow: (isShown: boolean) => void;
  /** The position of the box. */
  style?: StyleProp<ViewStyle>;
}

/** The menu of a screen's floating navigation. */
export function HoverNavMenu({ menuList, changeShow, style }: HoverNavMenuProps) {
  const close = () => changeShow(false);
  const open = ({ linkInfoPage }: HoverNavItem) => {
    if (!linkInfoPage) return;
    const record = parseJson<LinkRecord>(linkInfoPage.replaceAll('False', 'false').replaceAll('True', 'true'));
    link(record).catch(() => undefined);
    close();
  };
  return (
    <Layer title="导航" onBack={close} style={styles.layer}>
      <Beside testID="menu-mask" onPress={close} />
      <View style={[styles.box, style]}>
        <View style={styles.tip} />
        {menuList.map((item) => (
          <Tap key={item.title} label={item.title ?? ''} onPress={() => open(item)} style={styles.item}>
            <Image source={imageAddress(item.imgSrc)} style={{ width: 18, height: 18 }} />
            <Text numberOfLines={1} style={styles.title}>
              {item.title}
            </Text>
          </Tap>
        ))}
      </View>
    </Layer>
  );
}

const styles = StyleSheet.create({
  layer: { zIndex: 1_000, backgroundColor: look.dim },
  box: {
    position: 'absolute',
    // Below the button over the goods' pictures that opens it.
    top: KEYS_TOP + 36,
    right: 5,
    width: 136,
    borderRadius: 8,
    backgroundColor: look.card,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.12)',
  },
  tip: {
    position: 'absolute',
    top: -6,
    right: 14,
    borderLeftWidth: 6,
    borderRightWidth: 6,
    borderBottomWidth: 6,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderBottomColor: look.card,
  },
  item: { height: 44, paddingLeft: 16, paddingRight: 8, flexDirection: 'row', alignItems: 'center', gap: 10 },
  title: { flex: 1, fontSize: 16, color: 'rgba(0, 0, 0, 0.8)' },
});
