import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { Relax } from '~/core/state/store';
import { SubmitBar } from '~/tykit/biz/account/SubmitBar';
import { FormScroll } from '~/tykit/form/FormScroll';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Loading } from '~/tykit/page/Loading';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { ImagesViewer } from '~/uilib/components/images-viewer';
import { Choices } from './Choices';
import { Evidence } from './Evidence';
import type { ReturnFormStore } from './store';

interface FormBodyProps {
  onRetry: () => void;
  /** Pictures can be looked at. */
  showsPictures?: boolean;
  /** The fields above the description. */
  children: ReactNode;
}

/** An application's form with its button, as soon as it is known what it is about. */
export const FormBody = Relax<ReturnFormStore, FormBodyProps>()(
  ['application', 'failure', 'images', 'uploads', 'applyReturns'],
  ({ onRetry, showsPictures, children, relaxProps: { application, failure, images, uploads, applyReturns } }) => {
    const [shown, setShown] = useState<number>();
    if (failure) return <TYEmpty desc={failure} />;
    if (failure !== undefined) return <LoadFailed onRetry={onRetry} />;
    if (!application) return <Loading />;
    return (
      <>
        <View style={{ flex: 1 }}>
          <FormScroll contentContainerStyle={{ paddingBottom: look.edge }}>
            {children}
            <Evidence onOpen={showsPictures ? setShown : undefined} />
          </FormScroll>
          <SubmitBar text="提交" disabled={uploads > 0} onClick={applyReturns} />
        </View>
        <Choices />
        {shown !== undefined && <ImagesViewer images={images} current={shown} onCancel={() => setShown(undefined)} />}
      </>
    );
  },
);
