import * as Clipboard from 'expo-clipboard';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DistributionGoodsMatterVO } from '~/api/records/distribution';
import { theme } from '~/core/theme';
import { formatDay } from '~/core/util/date';
import { pageCard } from '~/tykit/cards';
import { Icon, type IconName } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Picture } from '~/tykit/Picture';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { imagesOf } from './images';
import { MatterPicture } from './MatterPicture';

/** What the user does with the pictures. */
export type Purpose = 'save' | 'moments' | 'friends';

interface MatterRowProps {
  matter: DistributionGoodsMatterVO;
  /** Shows the whole text. */
  isUnfolded: boolean;
  onFold: () => void;
  /** Called with the picture's index. */
  onPicture: (at: number) => void;
  /** Called after the text was copied. */
  onShare: (purpose: Purpose) => void;
  /** Shown between the pictures and the buttons. */
  children?: ReactNode;
}

const LINE = 20;
const FOLDED = 3;

/** A promotional text with pictures that a distributor can share. */
export function MatterRow({ matter, isUnfolded, onFold, onPicture, onShare, children }: MatterRowProps) {
  const { recommend = '', recommendNum = 0, updateTime } = matter;
  const [isLong, setLong] = useState(false);
  const color = theme.getThemeColor();
  const share = async (purpose: Purpose) => {
    await Clipboard.setStringAsync(recommend);
    onShare(purpose);
  };
  return (
    <View style={styles.card}>
      <View style={styles.line}>
        <Picture of="megaphone" size={36} />
        <View style={{ flex: 1, gap: 2 }}>
          <Text style={{ fontWeight: '500' }}>官方精选</Text>
          <Text style={styles.soft}>{updateTime && formatDay(updateTime)}</Text>
        </View>
        <Text style={styles.soft}>
          <Text style={{ fontSize: 12, color }}>{recommendNum}</Text> 次分享
        </Text>
      </View>
      <View>
        <Text numberOfLines={isUnfolded ? undefined : FOLDED} style={styles.text}>
          {recommend}
        </Text>
        {/* An invisible copy of the whole text, to measure its height. */}
        <Text
          aria-hidden
          testID="whole-text"
          onLayout={({ nativeEvent }) => setLong(nativeEvent.layout.height > FOLDED * LINE + LINE / 2)}
          style={[styles.text, styles.unseen]}
        >
          {recommend}
        </Text>
      </View>
      {isLong && (
        <Tap label={isUnfolded ? '收起' : '全文'} reach={10} onPress={onFold} style={styles.fold}>
          <Text style={{ fontSize: 12, color }}>{isUnfolded ? '收起' : '全文'}</Text>
          <Icon name={isUnfolded ? 'up' : 'down'} size={12} color={color} />
        </Tap>
      )}
      <View style={styles.pictures}>
        {imagesOf(matter).map((image, at) => (
          <Tap key={at} label={`图片${at + 1}`} onPress={() => onPicture(at)}>
            <MatterPicture image={image} />
          </Tap>
        ))}
      </View>
      {children}
      <View style={styles.line}>
        <Tap label="保存图片" reach={10} onPress={() => void share('save')} style={styles.save}>
          <Icon name="download" size={16} color={look.soft} />
          <Text style={styles.soft}>保存图片</Text>
        </Tap>
        <Text style={styles.soft}>分享到:</Text>
        <Target icon="moments" label="分享到朋友圈" onPress={() => void share('moments')} />
        <Target icon="chat" label="分享到微信" onPress={() => void share('friends')} />
      </View>
    </View>
  );
}

const Target = ({ icon, ...props }: { icon: IconName; label: string; onPress: () => void }) => (
  <Tap {...props} reach={6} style={styles.target}>
    <Icon name={icon} size={16} color={look.card} />
  </Tap>
);

const styles = StyleSheet.create({
  card: { ...pageCard, padding: look.edge, gap: 10 },
  line: { flexDirection: 'row', alignItems: 'center', gap: look.gap },
  soft: { fontSize: 12, color: look.soft },
  text: { lineHeight: LINE },
  unseen: { position: 'absolute', left: 0, right: 0, opacity: 0 },
  fold: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  pictures: { flexDirection: 'row', flexWrap: 'wrap', gap: look.gap },
  save: { marginRight: 'auto', flexDirection: 'row', alignItems: 'center', gap: 4 },
  target: {
    width: 28,
    height: 28,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#07C160',
  },
});
