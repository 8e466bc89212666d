import { StyleSheet, View } from 'react-native';
import { noop } from '~/core/noop';
import { Relax } from '~/core/state/store';
import { ShareMenu } from '~/tykit/biz/goods/ShareMenu';
import { PosterSheet } from '~/tykit/biz/share/PosterSheet';
import { suffixForShare, wechatShare } from '~/tykit/biz/share/wechatShare';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import type { SettingsStore } from '../store';

/** Recommends the app to friends, by a link or by a poster with its download code. */
export const ShareApp = Relax<SettingsStore>()(
  ['shareInfo', 'layer', 'show'],
  ({ relaxProps: { shareInfo, layer, show } }) => {
    const { title = '', desc = '', icon = '', downloadUrl = '', shareImg, downloadImg } = shareInfo;
    const close = () => show();
    if (layer === 'poster') {
      return (
        <PosterSheet shareRecord={async () => ({})} onClose={close}>
          <View style={styles.poster}>
            <TYImage src={shareImg} style={styles.picture} />
            <View style={styles.line}>
              <View style={{ flex: 1, gap: 4 }}>
                <Text style={{ fontSize: 16, fontWeight: '600' }}>{title}</Text>
                <Text style={{ fontSize: 12, color: look.soft }}>{desc}</Text>
              </View>
              <TYImage src={downloadImg} style={{ width: 72, height: 72 }} />
            </View>
          </View>
        </PosterSheet>
      );
    }
    if (layer !== 'share') return null;
    const link = { url: downloadUrl, title, description: desc, imgUrl: suffixForShare(icon) };
    return (
      <ShareMenu
        onClose={close}
        onAddToShop={noop}
        ways={[
          { name: '微信好友', icon: 'chat', run: () => void wechatShare.shareToFriends(link) },
          { name: '朋友圈', icon: 'moments', run: () => void wechatShare.shareToMoments(link) },
          { name: '图文分享', icon: 'photo', run: () => show('poster') },
        ]}
      />
    );
  },
);

const styles = StyleSheet.create({
  poster: { padding: 16, gap: 16, backgroundColor: look.card },
  picture: { width: '100%', aspectRatio: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: look.gap },
});
