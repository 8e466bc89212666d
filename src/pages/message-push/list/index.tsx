import { View } from 'react-native';
import type { ScreenProps } from '~/core/routes';
import { useListLoads } from '~/tykit/list/useListLoads';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { MessageList } from '../components/MessageList';

/** The messages of one kind. */
export default function PushList({ route }: ScreenProps<'PushList'>) {
  const list = useListLoads();
  const messageType = Number(route.params.messageType ?? 0);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title={messageType === 0 ? '优惠促销' : '服务通知'} />
      <MessageList list={list} messageType={messageType} />
    </View>
  );
}
