import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MatterImage } from '~/api/records/distribution';
import { imageAddress } from '~/core/imageAddress';
import { tip } from '~/core/msg';
import { Submit } from '~/tykit/buttons/Submit';
import { Check } from '~/tykit/check/Check';
import { look } from '~/tykit/look';
import { BottomPanel } from '~/tykit/modal/BottomPanel';
import { Text } from '~/tykit/Text';
import { savePictures } from '../saveImage';
import { wechatShare } from '../wechatShare';
import { MatterPicture } from './MatterPicture';
import type { Purpose } from './MatterRow';

const buttons: Record<Purpose, string> = { save: '保存', moments: '分享至朋友圈', friends: '分享给微信好友' };

interface MatterShareSheetProps {
  images: readonly MatterImage[];
  purpose: Purpose;
  /** Called after pictures were saved or sent. */
  onShared: () => void;
  onClose: () => void;
}

/** Lets the user choose the pictures to save or send. The text has already been copied. */
export function MatterShareSheet({ images, purpose, onShared, onClose }: MatterShareSheetProps) {
  const [left, setLeft] = useState<readonly number[]>([]);
  const chosen = images.flatMap(({ imgSrc }, at) => (left.includes(at) ? [] : (imageAddress(imgSrc) ?? [])));
  const run = async () => {
    if (!chosen.length) return tip(purpose === 'friends' ? '请选择要分享的图片' : '请选择分享的图片');
    if (purpose !== 'friends') return savePictures(chosen, onShared);
    const isSent = await wechatShare.sendImages(chosen);
    if (isSent === undefined) return undefined;
    tip(isSent ? '分享成功' : '分享失败');
    return isSent ? onShared() : undefined;
  };
  return (
    <BottomPanel
      title="文案已复制，分享时请粘贴"
      onClose={onClose}
      footer={
        images.length ? (
          <Submit isLinear text={buttons[purpose]} onClick={run} boxStyle={styles.button} />
        ) : (
          <Submit isLinear text="知道了" onClick={onClose} boxStyle={styles.button} />
        )
      }
    >
      <View style={styles.pictures}>
        {images.map((image, at) => (
          <MatterPicture key={at} image={image}>
            <Check
              label={`选择图片${at + 1}`}
              checked={!left.includes(at)}
              onCheck={(isOn) => setLeft(isOn ? left.filter((one) => one !== at) : [...left, at])}
              style={styles.check}
            />
          </MatterPicture>
        ))}
      </View>
      <Text style={styles.note}>{images.length ? '请选择分享的图片' : '该素材没有图片，粘贴文案即可分享'}</Text>
    </BottomPanel>
  );
}

const styles = StyleSheet.create({
  button: { width: 'auto', height: 44, borderRadius: 22 },
  pictures: { paddingHorizontal: look.edge, flexDirection: 'row', flexWrap: 'wrap', gap: look.gap },
  check: { position: 'absolute', top: 2, right: 4 },
  note: { fontSize: 12, color: look.soft, textAlign: 'center' },
});
