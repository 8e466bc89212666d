import { useState } from 'react';
import { View } from 'react-native';
import type { Id } from '~/api/records/common';
import { Relax } from '~/core/state/store';
import { isSameId } from '~/core/util/sameId';
import { checkoutCards } from '~/tykit/biz/checkout/cards';
import { beginningWith } from '~/tykit/biz/orders/Attached';
import { Modal } from '~/tykit/modal/Modal';
import { Text } from '~/tykit/Text';
import { PictureStrip } from '~/tykit/upload/PictureStrip';
import { Upload } from '~/tykit/upload/Upload';
import { ImagesViewer } from '~/uilib/components/images-viewer';
import type { OrderConfirmStore } from '../store';

const MOST = 10;

/** The pictures that the buyer attaches to a store's order. */
export const ConfirmAttachments = Relax<OrderConfirmStore, { storeId: Id }>()(
  ['orderConfirm', 'addImage', 'removeImage'],
  ({ storeId, relaxProps: { orderConfirm, addImage, removeImage } }) => {
    const attach = (image: string) => {
      if (image) addImage({ image: { image, status: 'done' }, storeId });
    };
    const enclosures = orderConfirm.find((one) => isSameId(one.storeId, storeId))?.enclosures ?? [];
    const pictures = enclosures.map(({ fileData, image }) => fileData || image || '');
    const [shown, setShown] = useState<number>();
    const count = pictures.length;
    return (
      <View>
        <View style={[checkoutCards.line, checkoutCards.row]}>
          <Text style={{ fontSize: 12 }}>订单附件</Text>
          {count < MOST && <Upload customStyle onChange={attach} />}
        </View>
        {count > 0 && (
          <PictureStrip
            label="附件"
            pictures={pictures}
            onOpen={setShown}
            onRemove={(index) => removeImage({ index, storeId })}
          />
        )}
        {shown !== undefined && (
          <Modal onRequestClose={() => setShown(undefined)}>
            <ImagesViewer images={beginningWith(shown, pictures)} onCancel={() => setShown(undefined)} />
          </Modal>
        )}
      </View>
    );
  },
);
