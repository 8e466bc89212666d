import { CameraView, scanFromURLAsync } from 'expo-camera';
import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';

export interface ReadCode {
  /** The text in the code. */
  data: string;
  type: string;
}

export interface CameraHandle {
  /** The address of a picture on this device; nothing when none could be taken. */
  takePicture(): Promise<string | undefined>;
}

interface CameraProps {
  /** Kinds of codes to look for; each one seen is handed to `onReadCode`, as long as it is in view. */
  codes?: readonly ('code128' | 'ean13' | 'qr')[];
  onReadCode?: (code: ReadCode) => void;
  /** Gives light. */
  hasTorch?: boolean;
  ref?: Ref<CameraHandle>;
}

/** The text in the QR code on a picture of this device; nothing if there is none. */
export async function readQRCode(uri: string): Promise<string | undefined> {
  const codes = await scanFromURLAsync(uri, ['qr']).catch(() => []);
  return codes[0]?.data || undefined;
}

/** The picture of the device's camera, filling its parent view. */
export function Camera({ codes, onReadCode, hasTorch, ref }: CameraProps) {
  const view = useRef<CameraView>(null);
  useImperativeHandle(ref, () => ({
    takePicture: async () => {
      const picture = await view.current?.takePictureAsync({ quality: 0.5 }).catch(() => undefined);
      return picture?.uri;
    },
  }));
  return (
    <CameraView
      ref={view}
      flash="auto"
      enableTorch={hasTorch}
      barcodeScannerSettings={codes && { barcodeTypes: [...codes] }}
      onBarcodeScanned={codes && onReadCode}
      style={StyleSheet.absoluteFill}
    />
  );
}
