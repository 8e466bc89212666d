import { StyleSheet, View } from 'react-native';
import { GrouponStatus } from '~/api/records/promotions';
import { theme } from '~/core/theme';
import { GroupAvatar } from '~/tykit/biz/groupon/GroupAvatar';
import { missingIn } from '~/tykit/biz/groupon/GrouponOpenGroupItem';
import { Submit } from '~/tykit/buttons/Submit';
import { pageCard } from '~/tykit/cards';
import { CountDown } from '~/tykit/countdown/CountDown';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { type GroupOnShow, Option } from './group';

/** The number of members that fit beside each other. */
const SHOWN = 5;

const words: Record<number, string> = {
  [Option.Join]: '立即参团',
  [Option.Open]: '我也开个团',
  [Option.Invite]: '邀请好友参团',
};

interface PartAProps {
  detail: GroupOnShow;
  onAct: () => unknown;
  onMembers: () => void;
  onEnd: () => void;
}

/** The group's progress, its members, and the button for what the buyer can do. */
export function GroupBuyDetailPartA({ detail, onAct, onMembers, onEnd }: PartAProps) {
  const { group, grouponDetails } = detail;
  const { customerVOList: members = [], grouponDetailOptStatus: option, grouponActivity } = grouponDetails;
  const size = group.grouponNum ?? grouponActivity?.grouponNum ?? 0;
  const missing = missingIn({ grouponNum: size, joinNum: group.joinNum ?? members.length });
  const isWaiting = group.grouponStatus === undefined ? missing > 0 : group.grouponStatus === GrouponStatus.WAITING;
  const text = words[option ?? Option.Join] ?? (Option.Others.includes(option) ? '看看其他拼团' : undefined);
  return (
    <View style={styles.card}>
      <Text style={{ fontSize: 16, fontWeight: '600' }}>
        {isWaiting ? (
          <>
            还差 <Text style={[styles.number, { color: theme.getThemeColor() }]}>{missing}</Text> 人成团
          </>
        ) : group.grouponStatus === GrouponStatus.COMPLETE || missing === 0 ? (
          '拼团成功'
        ) : (
          '拼团已结束'
        )}
      </Text>
      {isWaiting && group.endTime && (
        <View style={styles.time}>
          <Text style={{ fontSize: 12, color: look.soft }}>距结束</Text>
          <CountDown
            styleFlag
            showTimeDays
            until={group.endTime}
            overHandler={onEnd}
            timeStyle={{ timeItemStyle: { backgroundColor: look.ink }, time_text: { color: '#FFFFFF' } }}
          />
        </View>
      )}
      <Tap label="参团人员" onPress={onMembers} style={styles.members}>
        {members.slice(0, SHOWN).map(({ headimgurl }, at) => (
          <View key={at}>
            <GroupAvatar src={headimgurl} size={44} />
            {at === 0 && (
              <Text
                style={[styles.leader, { backgroundColor: theme.getThemeColor(), color: theme.getThemeTextColor() }]}
              >
                团长
              </Text>
            )}
          </View>
        ))}
        {Array.from({ length: isWaiting ? Math.min(missing, SHOWN) : 0 }, (_, at) => (
          <View key={`free${at}`} style={styles.free}>
            <Text style={{ fontSize: 18, color: look.pale }}>?</Text>
          </View>
        ))}
      </Tap>
      {text && <Submit isLinear aotuFixed text={text} onClick={onAct} boxStyle={{ height: 44, borderRadius: 22 }} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...pageCard, padding: 16, alignItems: 'center', gap: 12 },
  number: { fontSize: 20, fontWeight: '700' },
  time: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  members: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 12, paddingBottom: 4 },
  leader: {
    position: 'absolute',
    bottom: -6,
    alignSelf: 'center',
    paddingHorizontal: 6,
    borderRadius: 8,
    overflow: 'hidden',
    fontSize: 10,
    lineHeight: 16,
  },
  free: {
    width: 44,
    height: 44,
    borderRadius: 22,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: look.pale,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
