import { StyleSheet, View } from 'react-native';
import type { AppMessagePageResponse } from '~/api/records/messages';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { Icon, type IconName } from '~/tykit/Icon';
import { CountBadge } from '~/tykit/labels/CountBadge';
import type { ListLoads } from '~/tykit/list/useListLoads';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { MessageList } from '../components/MessageList';

interface PushCenterBodyProps {
  list: ListLoads;
  counts?: AppMessagePageResponse;
  setCounts: (counts: AppMessagePageResponse) => void;
}

/** Entries to both kinds of messages, and below them the list of all. */
export const PushCenterBody = ({ list, counts, setCounts }: PushCenterBodyProps) => (
  <MessageList
    list={list}
    onCounts={setCounts}
    renderHeader={() => (
      <View style={styles.kinds}>
        <Kind name="优惠促销" icon="coupon" messageType={0} unread={counts?.preferentialNum} />
        <Kind name="服务通知" icon="bell" messageType={1} unread={counts?.noticeNum} />
      </View>
    )}
  />
);

function Kind({
  name,
  icon,
  messageType,
  unread = 0,
}: {
  name: string;
  icon: IconName;
  messageType: 0 | 1;
  unread?: number;
}) {
  return (
    <Tap
      label={name}
      onPress={() => msg.emit('router: goToNext', { routeName: 'PushList', messageType })}
      style={styles.kind}
    >
      <View style={[styles.disc, { backgroundColor: theme.getCurrentBackgroundAlpha() }]}>
        <Icon name={icon} size={22} color={theme.getThemeColor()} />
        <CountBadge count={unread} style={{ top: -4, right: -4 }} />
      </View>
      <Text>{name}</Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  kinds: { marginBottom: look.gap, flexDirection: 'row', backgroundColor: look.card },
  kind: { flex: 1, paddingVertical: look.edge, alignItems: 'center', gap: look.gap },
  disc: { width: 44, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center' },
});
