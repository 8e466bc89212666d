import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Id } from '../../../api/records/common';
import { noop, Relax } from '../../../core/state/store';
import { cards } from '../../../tykit/biz/checkout/cards';
import { Icon } from '../../../tykit/Icon';
import { TYImage } from '../../../tykit/image/TYImage';
import { look } from '../../../tykit/look';
import { Tap } from '../../../tykit/Tap';
import { Text } from '../../../tykit/Text';
import { Upload } from '../../../tykit/upload/Upload';
import { ImagesViewer } from '../../../uilib/components/images-viewer';
import type { OrderConfirmStore } from '../store';

const MOST = 10;

/** Pictures that the buyer adds to a store's order. */
export const ConfirmAttachments = Relax<OrderConfirmStore, { storeId: Id }>()(
  { orderConfirm: 'orderConfirm', addImage: noop, removeImage: noop, countUpload: noop },
  ({ storeId, relaxProps: { orderConfirm, addImage, removeImage, countUpload } }) => {
    const uploaded = (image: string) => {
      countUpload(-1);
      if (image) addImage({ image: { image, status: 'done' }, storeId });
    };
    const enclosures = orderConfirm.find((one) => String(one.storeId) === String(storeId))?.enclosures ?? [];
    const pictures = enclosures.map(({ fileData, image }) => fileData || image || '');
    const [shown, setShown] = useState<number>();
    const strip = useRef<ScrollView>(null);
    const count = pictures.length;
    useEffect(() => {
      if (count) strip.current?.scrollToEnd({ animated: false });
    }, [count]);
    return (
      <View>
        <View style={[cards.line, cards.row]}>
          <Text style={{ fontSize: 12 }}>订单附件</Text>
          {count < MOST && <Upload customStyle beforeUpload={() => countUpload(1)} onChange={uploaded} />}
        </View>
        {count > 0 && (
          <ScrollView
            ref={strip}
            horizontal
            showsHorizontalScrollIndicator={false}
            contentContainerStyle={styles.strip}
          >
            {pictures.map((src, index) => (
              <View key={index}>
                <Tap label={`附件${index + 1}`} role="imagebutton" onPress={() => setShown(index)}>
                  <TYImage src={src} resizeMode="cover" style={styles.picture} />
                </Tap>
                <Tap
                  label={`删除附件${index + 1}`}
                  reach={8}
                  onPress={() => removeImage({ index, storeId })}
                  style={styles.remove}
                >
                  <Icon name="clear" size={16} color={look.soft} />
                </Tap>
              </View>
            ))}
          </ScrollView>
        )}
        {shown !== undefined && <ImagesViewer images={pictures} current={shown} onCancel={() => setShown(undefined)} />}
      </View>
    );
  },
);

const styles = StyleSheet.create({
  strip: { paddingHorizontal: look.edge, paddingBottom: look.edge, paddingTop: 8, gap: 12 },
  picture: { width: 56, height: 56, borderRadius: 4 },
  remove: { position: 'absolute', top: -8, right: -8, borderRadius: 8, backgroundColor: look.card },
});
