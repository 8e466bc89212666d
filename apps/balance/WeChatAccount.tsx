import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import { TYImage } from '~/tykit/image/TYImage';
import { Picture } from '~/tykit/Picture';
import { Text } from '~/tykit/Text';

/** The WeChat account that receives the money: the given name, and the picture of the account that is linked now. */
export function WeChatAccount({ name = '' }: { name?: string }) {
  const [headImgUrl, setHeadImgUrl] = useState('');
  useEffect(() => {
    void ask('GET /third/login/linked-account-flags').then(({ context }) => setHeadImgUrl(context?.headimgurl ?? ''));
  }, []);
  return (
    <View style={styles.line}>
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      {headImgUrl ? <TYImage src={headImgUrl} style={styles.picture} /> : <Picture of="person" size={40} />}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1, fontSize: 12, fontWeight: '500' },
  picture: { width: 40, height: 40, borderRadius: 20 },
});
