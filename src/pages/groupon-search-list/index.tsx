import { DeviceEventEmitter, View } from 'react-native';
import { msg } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { GrouponList } from '~/tykit/biz/groupon/GrouponList';
import { GrouponSearch } from '~/tykit/biz/groupon/GrouponSearch';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';

/** Returns to the search and focuses its field, which opens the keyboard. */
function back() {
  msg.emit('router: back');
  DeviceEventEmitter.emit('EventType', {});
}

/** Search results: goods that are sold in groups. */
export default function GrouponSearchList({ route }: ScreenProps<'GrouponSearchList'>) {
  const { queryString } = route.params;
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="拼团搜索" onLeftMenuPress={back} />
      <GrouponSearch queryString={queryString} />
      <GrouponList params={{ goodsName: queryString }} emptyText="暂时没有拼团活动~" />
    </View>
  );
}
