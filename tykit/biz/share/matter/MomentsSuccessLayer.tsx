import { StyleSheet, View } from 'react-native';
import { Submit } from '~/tykit/buttons/Submit';
import { look } from '~/tykit/look';
import { Layer } from '~/tykit/modal/Layer';
import { Picture } from '~/tykit/Picture';
import { Text } from '~/tykit/Text';

/** Shown after the pictures were saved to the album: the user posts them in WeChat himself. */
export const MomentsSuccessLayer = ({ onClose }: { onClose: () => void }) => (
  <Layer title="图片已保存至相册" onBack={onClose} style={styles.mask}>
    <View style={styles.box}>
      <Picture of="photos" size={96} />
      <Text style={{ fontSize: 18, fontWeight: '600' }}>图片已保存至相册</Text>
      <Text style={styles.note}>打开微信朋友圈，选择图片并粘贴文案，{'\n'}即可发布</Text>
      <Submit isLinear text="立即分享" onClick={onClose} boxStyle={styles.button} />
    </View>
  </Layer>
);

const styles = StyleSheet.create({
  mask: { zIndex: 400, alignItems: 'center', justifyContent: 'center', backgroundColor: look.dim },
  box: {
    width: '77%',
    paddingVertical: 32,
    paddingHorizontal: 24,
    gap: look.edge,
    alignItems: 'center',
    borderRadius: look.radius,
    backgroundColor: look.card,
  },
  note: { fontSize: 12, lineHeight: 18, textAlign: 'center', color: look.soft },
  button: { width: 200, height: 44, borderRadius: 22, marginTop: look.edge },
});
