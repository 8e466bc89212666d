import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { AppMessagePageResponse } from '~/api/records/messages';
import { msg } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { SlowTap } from '~/tykit/buttons/SlowTap';
import { Icon } from '~/tykit/Icon';
import { CountBadge } from '~/tykit/labels/CountBadge';
import { useListLoads } from '~/tykit/list/useListLoads';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Tap } from '~/tykit/Tap';
import { PushCenterBody } from './PushCenterBody';

/** The message centre. */
export default function PushCenter() {
  /** Absent until they are loaded. */
  const [counts, setCounts] = useState<AppMessagePageResponse>();
  const list = useListLoads();
  const unread = (counts?.noticeNum ?? 0) + (counts?.preferentialNum ?? 0);
  const readAll = async () => {
    const answer = await ask('PUT /appMessage/setMessageAllRead');
    if (!succeeded(answer)) tipFailure(answer);
    await list.renew();
  };
  const keys = () => (
    <View style={styles.keys}>
      <SlowTap label="全部已读" reach={6} onPress={readAll}>
        <Icon name={counts && !unread ? 'checked' : 'mail'} size={22} />
        <CountBadge count={unread} style={{ top: -6, right: -8 }} />
      </SlowTap>
      <Tap label="推送设置" reach={6} onPress={() => msg.emit('router: goToNext', { routeName: 'PushSetting' })}>
        <Icon name="settings" size={22} />
      </Tap>
    </View>
  );
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="消息" renderRight={keys} />
      <PushCenterBody list={list} counts={counts} setCounts={setCounts} />
    </View>
  );
}

const styles = StyleSheet.create({ keys: { paddingRight: 16, flexDirection: 'row', gap: 20 } });
