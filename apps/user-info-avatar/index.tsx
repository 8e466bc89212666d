import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import { handBackField } from '~/tykit/biz/account/profileField';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Picture } from '~/tykit/Picture';
import { Header } from '~/tykit/page/Header';
import { Spinner } from '~/tykit/page/Loading';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { usePhotoUpload } from '~/tykit/upload/usePhotoUpload';

/** Shows the customer's picture in large, and uploads a new one. It is saved with the rest of the profile. */
export default function UserInfoAvatar() {
  const [address, setAddress] = useState('');
  useEffect(() => {
    void ask('GET /customer/customerCenter').then(({ context }) => setAddress((now) => now || context?.headImg || ''));
  }, []);
  const take = (uploaded: string) => {
    if (!uploaded) return;
    setAddress(uploaded);
    void handBackField('avatar', uploaded);
  };
  const { isUploading, choose, sheet } = usePhotoUpload({
    onChange: take,
    size: 5,
    form: 'UserInfo',
    isAccessBySource: true,
  });
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="查看头像" />
      <View style={styles.body}>
        <Tap label="更换头像" disabled={isUploading} onPress={choose} style={styles.frame}>
          {address ? <TYImage src={address} style={styles.picture} /> : <Picture of="person" size={250} />}
          {isUploading && (
            <View style={[StyleSheet.absoluteFill, styles.busy]}>
              <Spinner />
            </View>
          )}
        </Tap>
        <Text style={{ color: look.soft }}>点击图片更换头像</Text>
      </View>
      {sheet}
    </View>
  );
}

const styles = StyleSheet.create({
  body: { alignItems: 'center', paddingTop: 64, gap: 16 },
  frame: { width: 250, height: 250, borderRadius: look.radius, overflow: 'hidden', backgroundColor: look.card },
  picture: { width: 250, height: 250 },
  busy: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(255, 255, 255, 0.6)' },
});
