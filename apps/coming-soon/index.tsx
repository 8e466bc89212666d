import { Text, View } from 'react-native';

export default function ComingSoon() {
  return (
    <View>
      <Text>敬请期待</Text>
    </View>
  );
}
