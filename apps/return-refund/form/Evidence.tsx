import { StyleSheet, View } from 'react-native';
import { session } from '~/core/session';
import { Relax } from '~/core/state/store';
import { look } from '~/tykit/look';
import { Text, TextInput } from '~/tykit/Text';
import { PictureStrip } from '~/tykit/upload/PictureStrip';
import { Upload } from '~/tykit/upload/Upload';
import { card } from '../components/card';
import type { ReturnFormStore } from './store';

const MOST = 10;

/** The buyer's description and pictures. */
export const Evidence = Relax<ReturnFormStore, { onOpen?: (index: number) => void }>()(
  ['description', 'images', 'fill', 'addImage', 'removeImage'],
  ({ onOpen, relaxProps: { description, images, fill, addImage, removeImage } }) => {
    return (
      <View style={card}>
        <Text style={styles.title}>退货描述和凭证</Text>
        <TextInput
          accessibilityLabel="退货描述"
          multiline
          autoFocus={session.keyBoardShow}
          maxLength={100}
          placeholder="请描述退货原因，还可上传退货凭证，如：货物受损图片，提高审核通过的几率。"
          value={description}
          onChangeText={(text) => fill({ description: text })}
          style={styles.input}
        />
        <PictureStrip label="凭证" pictures={images} onOpen={onOpen} onRemove={removeImage}>
          {images.length < MOST && (
            <Upload
              onChange={(address) => address && addImage(address)}
              labelStyle={{ width: 56, height: 56, borderRadius: 6 }}
            />
          )}
        </PictureStrip>
        <Text style={styles.note}>仅支持jpg、jpeg、png、gif文件，最多上传10张，大小不超过5M</Text>
      </View>
    );
  },
);

const styles = StyleSheet.create({
  title: { padding: look.edge, paddingBottom: 4, fontSize: 16, fontWeight: '600' },
  input: {
    height: 88,
    marginHorizontal: look.edge,
    marginVertical: 4,
    padding: 8,
    borderRadius: 4,
    backgroundColor: look.ground,
    textAlignVertical: 'top',
    lineHeight: 20,
  },
  note: { paddingHorizontal: look.edge, paddingBottom: look.edge, fontSize: 12, color: look.soft },
});
