import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { Image } from '~/tykit/image/Image';
import { TYImage } from '~/tykit/image/TYImage';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Picture } from '~/tykit/Picture';
import { Text } from '~/tykit/Text';
import { codeSource } from './GoodsPoster';

interface CodePosterProps {
  /** The mall's background picture. Without it the poster has a default design. */
  background?: string;
  /** The mini program's code. */
  code?: string;
  /** Drawn over the picture. */
  children?: ReactNode;
}

/** A poster that invites friends to the mall: a picture with a mini-program code at the bottom. */
export const CodePoster = ({ background, code, children }: CodePosterProps) => (
  <View style={styles.poster}>
    {background ? (
      <TYImage src={background} resizeMode="cover" style={styles.ground} />
    ) : (
      <LinearGradient colors={theme.getLinearColor()} start={TOP} end={FOOT} style={styles.ground}>
        <Picture of="gift" size={112} />
        <Text style={[styles.title, { color: theme.getThemeTextColor() }]}>精选好物 邀你同享</Text>
      </LinearGradient>
    )}
    <View style={{ flex: 1, alignSelf: 'stretch' }}>{children}</View>
    {code ? (
      <View style={styles.ring}>
        <Image source={codeSource(code)} style={styles.code} />
      </View>
    ) : null}
    <Text style={styles.note}>长按识别小程序码</Text>
  </View>
);

const TOP = { x: 0.5, y: 0 };
const FOOT = { x: 0.5, y: 1 };

const styles = StyleSheet.create({
  poster: { aspectRatio: 1 / 1.56, padding: look.edge, alignItems: 'center' },
  ground: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { marginTop: 16, fontSize: 20, fontWeight: '600' },
  ring: { width: 72, height: 72, padding: 5, borderRadius: 36, overflow: 'hidden', backgroundColor: look.card },
  code: { width: 62, height: 62, borderRadius: 31 },
  note: { marginTop: 6, fontSize: 12, color: look.card },
});
