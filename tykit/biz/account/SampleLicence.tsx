import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { device } from '~/platform/device';
import { Icon } from '~/tykit/Icon';
import { Image } from '~/tykit/image/Image';
import { look } from '~/tykit/look';
import { Modal } from '~/tykit/modal/Modal';
import { Tap } from '~/tykit/Tap';

const sample = require('./sampleLicence.jpg');

/** A button that opens a sample picture of a business licence. */
export function SampleLicence() {
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  return (
    <>
      <Tap label="营业执照示例" reach={12} onPress={() => setIsOpen(true)} style={{ marginRight: 6 }}>
        <Icon name="help" size={16} color={look.soft} />
      </Tap>
      <Modal title="营业执照示例" visible={isOpen} animationType="fade" onRequestClose={close}>
        <View style={{ flex: 1, backgroundColor: '#000000' }}>
          <Image source={sample} contentFit="contain" style={{ flex: 1 }} />
          <Tap label="关闭" onPress={close} style={styles.close}>
            <Icon name="close" size={24} color="#FFFFFF" />
          </Tap>
        </View>
      </Modal>
    </>
  );
}

const styles = StyleSheet.create({
  close: {
    position: 'absolute',
    top: device.insets.top + look.edge,
    right: look.edge,
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
