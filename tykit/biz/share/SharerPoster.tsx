import { StyleSheet, View } from 'react-native';
import { gradient } from '~/tykit/gradient';
import { Avatar } from '~/tykit/image/Avatar';
import { LinearGradient } from '~/tykit/LinearGradient';
import { Text } from '~/tykit/Text';
import { CodePoster } from './CodePoster';

interface SharerPosterProps {
  /** The mall's background picture for the poster. */
  picture?: string;
  headImg?: string;
  /** The name of the person who invites. Long names are cut. */
  name: string;
  /** The code that friends scan. */
  code?: string;
}

const MOST = 15;

/** A poster that invites friends to the sharer's shop. */
export const SharerPoster = ({ picture, headImg, name, code }: SharerPosterProps) => (
  <CodePoster background={picture} code={code}>
    <View style={styles.sharer}>
      <View style={styles.label}>
        <LinearGradient {...gradient('rgba(0, 0, 0, 0.05)', 'rgba(0, 0, 0, 0.3)')} style={StyleSheet.absoluteFill} />
        <Text numberOfLines={1} style={{ fontSize: 12, color: '#FFFFFF' }}>
          {name.length > MOST ? `${name.slice(0, MOST)}...` : name}
        </Text>
      </View>
      <Avatar src={headImg} size={40} style={{ position: 'absolute' }} />
    </View>
  </CodePoster>
);

const styles = StyleSheet.create({
  sharer: { height: 40, flexDirection: 'row', alignItems: 'center' },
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
});
