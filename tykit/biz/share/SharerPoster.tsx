import { StyleSheet, View } from 'react-native';
import { theme } from '../../../core/theme';
import { gradient } from '../../../uilib/variables';
import { Avatar } from '../../image/Avatar';
import { Image } from '../../image/Image';
import { TYImage } from '../../image/TYImage';
import { LinearGradient } from '../../LinearGradient';
import { Picture } from '../../Picture';
import { platformConst } from '../../platformConst';
import { Text } from '../../Text';

interface SharerPosterProps {
  /** The mall's own picture for it. */
  picture?: string;
  headImg?: string;
  /** Who invites; a long one is cut. */
  name: string;
  /** The address of the code that friends scan. */
  code?: string;
}

const MOST = 15;

/** A poster on which somebody invites his friends: into his shop, or into the mall. */
export function SharerPoster({ picture, headImg, name, code }: SharerPosterProps) {
  return (
    <View style={styles.poster}>
      {picture ? <TYImage src={picture} style={styles.ground} /> : <OwnPicture />}
      <View style={styles.sharer}>
        <View style={styles.label}>
          <LinearGradient {...gradient('rgba(0, 0, 0, 0.05)', 'rgba(0, 0, 0, 0.3)')} style={StyleSheet.absoluteFill} />
          <Text numberOfLines={1} style={{ fontSize: 12, color: '#FFFFFF' }}>
            {name.length > MOST ? `${name.slice(0, MOST)}...` : name}
          </Text>
        </View>
        <Avatar src={headImg} size={40} style={{ position: 'absolute' }} />
      </View>
      <View style={styles.foot}>
        {code ? (
          <View style={styles.code}>
            <Image source={code} style={{ width: 62, height: 62 }} />
          </View>
        ) : null}
        <Text style={{ fontSize: 12, color: '#FFFFFF' }}>长按识别小程序码</Text>
      </View>
    </View>
  );
}

/** Where the mall has put up no picture of its own. */
const OwnPicture = () => (
  <View style={styles.ground}>
    <LinearGradient colors={theme.getLinearColor()} style={StyleSheet.absoluteFill} />
    <View style={styles.middle}>
      <Picture of="gift" size={112} />
      <Text style={[styles.title, { color: theme.getThemeTextColor() }]}>精选好物 邀你同享</Text>
    </View>
  </View>
);

/** It takes three quarters of the screen. */
const width = platformConst.screenWidth * 0.75;

const styles = StyleSheet.create({
  poster: { width, height: width * 1.5, justifyContent: 'space-between' },
  ground: { position: 'absolute', width, height: width * 1.5 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
  title: { fontSize: 20, fontWeight: '600' },
  sharer: { height: 40, margin: 12, flexDirection: 'row', alignItems: 'center' },
  label: {
    height: 24,
    marginLeft: 20,
    paddingLeft: 26,
    paddingRight: 12,
    borderTopRightRadius: 12,
    borderBottomRightRadius: 12,
    overflow: 'hidden',
    justifyContent: 'center',
  },
  foot: { paddingBottom: 16, alignItems: 'center', gap: 8 },
  code: { padding: 5, borderRadius: 36, overflow: 'hidden', backgroundColor: '#FFFFFF' },
});
