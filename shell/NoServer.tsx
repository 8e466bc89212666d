import { View } from 'react-native';
import { hosts } from '~/platform/hosts';
import { look } from '~/tykit/look';
import { TYEmpty } from '~/tykit/page/TYEmpty';

/** Shown by a phone's build that was made without the addresses of its servers. */
export default function NoServer() {
  return (
    <View style={{ flex: 1, backgroundColor: look.card }}>
      <TYEmpty emptyImg="failed" desc={`这个安装包没有写明服务器地址（${hosts.missing.join('、')}），请重新打包`} />
    </View>
  );
}
