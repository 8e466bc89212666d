import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import {
  type GrouponInstanceByActivityIdResponse,
  type GrouponInstanceVO,
  GrouponStatus,
} from '~/api/records/promotions';
import { theme } from '~/core/theme';
import { safeNameAndMobile } from '~/core/util/text';
import { SlowTap } from '~/tykit/buttons/SlowTap';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { useIsInFront } from '~/tykit/page/useIsInFront';
import { Text } from '~/tykit/Text';

interface GrouponJoinNoticeProps {
  grouponActivityId?: string;
  /** The group on show, which needs no notice. */
  grouponNo?: string;
  onJoin: (group: GrouponInstanceVO) => unknown;
}

const PERIOD = 3_000;

/** While its screen is in front, briefly announces each group that another buyer opens. */
export function GrouponJoinNotice({ grouponActivityId, grouponNo, onJoin }: GrouponJoinNoticeProps) {
  const isInFront = useIsInFront();
  const [news, setNews] = useState<GrouponInstanceByActivityIdResponse>({});
  const lastGroup = useRef<string>(undefined);
  useEffect(() => {
    if (!isInFront || !grouponActivityId) return;
    let isHere = true;
    const findNews = async () => {
      const body = { grouponActivityId, grouponStatus: GrouponStatus.WAITING };
      const { context = {} } = await ask('POST /groupon/latest/instance', { body });
      if (!isHere) return;
      const latest = context.grouponInstance?.grouponNo;
      const isNew = Boolean(latest && context.customerName && latest !== lastGroup.current && latest !== grouponNo);
      if (isNew) lastGroup.current = latest;
      setNews(isNew ? context : {});
    };
    const timer = setInterval(() => void findNews(), PERIOD);
    return () => {
      isHere = false;
      clearInterval(timer);
    };
  }, [isInFront, grouponActivityId, grouponNo]);

  const { customerName, grouponInstance } = news;
  if (!customerName || !grouponInstance) return null;
  const color = theme.getThemeColor();
  return (
    <SlowTap
      label={`${safeNameAndMobile(customerName)}邀请你来参团`}
      reach={8}
      onPress={() => onJoin(grouponInstance)}
      style={[styles.pill, { borderColor: color }]}
    >
      <Icon name="volume" size={12} color={color} />
      <View style={{ flexShrink: 1 }}>
        <Text numberOfLines={1} style={{ fontSize: 10, color }}>
          {safeNameAndMobile(customerName)}邀请你来参团
        </Text>
      </View>
    </SlowTap>
  );
}

const styles = StyleSheet.create({
  pill: {
    alignSelf: 'flex-start',
    maxWidth: 200,
    minHeight: 23,
    paddingHorizontal: 8,
    borderRadius: 12,
    borderWidth: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    backgroundColor: look.card,
  },
});
