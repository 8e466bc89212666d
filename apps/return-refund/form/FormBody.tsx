import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { Relax } from '~/core/state/store';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { FormScroll } from '~/tykit/form/FormScroll';
import { look } from '~/tykit/look';
import { ImagesViewer } from '~/uilib/components/images-viewer';
import { Choices } from './Choices';
import { Evidence } from './Evidence';
import type { ReturnFormStore } from './store';

interface FormBodyProps {
  /** Attached pictures can be opened. */
  showsPictures?: boolean;
  /** The fields above the description. */
  children: ReactNode;
}

/** An application's form with its button. */
export const FormBody = Relax<ReturnFormStore, FormBodyProps>()(
  ['images', 'applyReturns'],
  ({ showsPictures, children, relaxProps: { images, applyReturns } }) => {
    const [shown, setShown] = useState<number>();
    return (
      <>
        <View style={{ flex: 1 }}>
          <FormScroll contentContainerStyle={{ paddingBottom: look.edge }}>
            {children}
            <Evidence onOpen={showsPictures ? setShown : undefined} />
          </FormScroll>
          <SubmitBar text="提交" onClick={applyReturns} />
        </View>
        <Choices />
        {shown !== undefined && <ImagesViewer images={images} current={shown} onCancel={() => setShown(undefined)} />}
      </>
    );
  },
);
