import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { tip } from '~/core/msg';
import { captureView } from '~/platform/capture';
import { device } from '~/platform/device';
import { Icon, type IconName } from '~/tykit/Icon';
import { IsCaptured } from '~/tykit/image/captured';
import { look } from '~/tykit/look';
import { Beside } from '~/tykit/modal/Beside';
import { Layer } from '~/tykit/modal/Layer';
import { RoundClose } from '~/tykit/modal/RoundClose';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { saveImage } from './saveImage';
import { wechatShare } from './wechatShare';

interface PosterSheetProps {
  /** The heading above the poster. */
  title?: string;
  /** The poster is only for single friends, not for the user's Moments. */
  isForFriends?: boolean;
  /** The poster is complete. Until then it can't be sent or saved. */
  isReady?: boolean;
  /** Returns the ids of the poster's content for WeChat. If it returns undefined, the poster isn't sent. */
  shareRecord: () => Promise<object | undefined>;
  saveTitle?: string;
  /** Called when the user saves the poster. */
  onSave?: () => void;
  onClose: () => void;
  /** The poster. */
  children: ReactNode;
}

type Action = [title: string, icon: IconName, run: () => void];

/** Shows a poster that the user can send as a picture through WeChat, or save in the album. */
export function PosterSheet({
  title: heading,
  isForFriends,
  isReady = true,
  saveTitle = '保存图片',
  shareRecord,
  onSave,
  onClose,
  children,
}: PosterSheetProps) {
  const poster = useRef<View>(null);
  const [isDrawing, setDrawing] = useState(false);
  const isOff = isDrawing || !isReady;

  const withPicture = async (use: (image: string) => unknown) => {
    setDrawing(true);
    const image = await captureView(poster).catch(() => undefined);
    setDrawing(false);
    if (image) await use(image);
    else tip('海报生成失败，请重试');
  };
  const share = (to: typeof wechatShare.shareImageToFriends) =>
    withPicture(async (image) => {
      const record = await shareRecord();
      if (record) await to(image, record);
    });
  const actions: Action[] = [
    ['微信好友', 'chat', () => void share(wechatShare.shareImageToFriends)],
    ...(isForFriends ? [] : ([['朋友圈', 'moments', () => void share(wechatShare.shareImageToMoments)]] as Action[])),
    [
      saveTitle,
      'download',
      () =>
        void withPicture((image) => {
          onSave?.();
          return saveImage(image);
        }),
    ],
  ];

  return (
    <Layer title="分享海报" onBack={onClose} style={styles.mask}>
      <ScrollView contentContainerStyle={styles.middle} showsVerticalScrollIndicator={false}>
        <Beside testID="beside-poster" onPress={onClose} />
        <View style={styles.card}>
          <View ref={poster} collapsable={false} style={{ backgroundColor: look.card }}>
            <IsCaptured.Provider value>{children}</IsCaptured.Provider>
          </View>
        </View>
        <View style={styles.panel}>
          {heading && <Text style={styles.heading}>{heading}</Text>}
          <View style={{ flexDirection: 'row' }}>
            {actions.map(([title, icon, run]) => (
              <Tap
                key={title}
                label={title}
                disabled={isOff}
                onPress={run}
                style={[styles.action, isOff && { opacity: 0.4 }]}
              >
                <Icon name={icon} size={32} />
                <Text style={{ fontSize: 12 }}>{title}</Text>
              </Tap>
            ))}
          </View>
        </View>
        <RoundClose onPress={onClose} />
      </ScrollView>
    </Layer>
  );
}

const styles = StyleSheet.create({
  mask: { zIndex: 450, backgroundColor: look.veil },
  middle: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingTop: device.insets.top + 12,
    paddingBottom: device.insets.bottom + 12,
  },
  card: { width: '75%', borderRadius: look.radius, overflow: 'hidden' },
  heading: { marginTop: 12, textAlign: 'center' },
  panel: {
    width: '75%',
    marginTop: 12,
    borderRadius: look.radius,
    backgroundColor: look.card,
  },
  action: { flex: 1, alignItems: 'center', gap: 6, paddingVertical: 12 },
});
