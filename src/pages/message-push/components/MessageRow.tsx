import { StyleSheet, View } from 'react-native';
import type { AppMessageVO } from '~/api/records/messages';
import { theme } from '~/core/theme';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { CountBadge } from '~/tykit/labels/CountBadge';
import { SwipeRow } from '~/tykit/list/SwipeRow';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { sentLabel } from './times';

interface MessageRowProps {
  message: AppMessageVO;
  onOpen: () => void;
  onDelete: () => void;
}

export function MessageRow({ message, onOpen, onDelete }: MessageRowProps) {
  const { title, content, imgUrl, isRead, sendTime } = message;
  const isUnread = isRead === 0;
  return (
    <SwipeRow keys={[{ text: '删除', color: '#FF8A1F', onPress: onDelete }]}>
      <Tap label={`${isUnread ? '未读 ' : ''}${title ?? ''}`} onPress={onOpen} style={styles.row}>
        <View>
          {imgUrl ? (
            <TYImage src={imgUrl} resizeMode="cover" style={styles.picture} />
          ) : (
            <View style={[styles.picture, { backgroundColor: theme.getCurrentBackgroundAlpha() }]}>
              <Icon name="bell" size={22} color={theme.getThemeColor()} />
            </View>
          )}
          <CountBadge count={isUnread ? 1 : 0} style={styles.badge} />
        </View>
        <View style={{ flex: 1, gap: 4 }}>
          <View style={styles.line}>
            <Text numberOfLines={1} style={styles.title}>
              {title}
            </Text>
            <Text style={styles.soft}>{sentLabel(sendTime)}</Text>
          </View>
          <Text numberOfLines={1} style={styles.soft}>
            {content}
          </Text>
        </View>
      </Tap>
    </SwipeRow>
  );
}

/** A line above the first message that is older than two weeks. */
export const TwoWeeksAgo = () => (
  <View style={styles.divider}>
    <Icon name="time" size={12} color={look.soft} />
    <Text style={styles.soft}>两周前的消息</Text>
  </View>
);

const styles = StyleSheet.create({
  row: {
    padding: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    gap: look.edge,
    backgroundColor: look.card,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: look.hairline,
  },
  picture: { width: 44, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center' },
  badge: { top: -4, right: -4 },
  line: { flexDirection: 'row', alignItems: 'center', gap: look.gap },
  title: { flex: 1, fontWeight: '500' },
  soft: { fontSize: 12, color: look.soft },
  divider: { height: 36, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
});
