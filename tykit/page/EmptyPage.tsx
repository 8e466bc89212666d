import { View } from 'react-native';
import { look } from '../look';
import { Picture } from '../Picture';
import { Text } from '../Text';

/** The body of a page that has nothing to show. */
export function EmptyPage() {
  return (
    <View style={{ flex: 1, alignItems: 'center', backgroundColor: look.card }}>
      <View style={{ height: '20%' }} />
      <Picture of="empty" />
      <Text style={{ fontSize: 12, color: look.faint }}>暂无内容哦</Text>
    </View>
  );
}
