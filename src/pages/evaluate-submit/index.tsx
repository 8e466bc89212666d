import { Component } from 'react';
import { View } from 'react-native';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { SubmitBar } from '~/tykit/biz/account/SubmitBar';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { ImagesViewer } from '~/uilib/components/images-viewer';
import { EvaluateForm } from './components/EvaluateForm';
import { EvaluateSkeleton } from './components/EvaluateSkeleton';
import { EvaluateView } from './components/EvaluateView';
import type { Kind } from './rules';
import { EvaluateSubmitStore } from './store';

const titles = ['评价商品', '评价店铺', '评价详情'] as const;
const WRITTEN = 2;

/** Writes the review of goods, rates their store, or shows what was written. */
class EvaluateSubmit extends Component<ScreenProps<'EvaluateSubmit'>> {
  store!: EvaluateSubmitStore;

  override componentDidMount() {
    return this.#load();
  }
  #kind = (): Kind => {
    const { queryType } = this.props.route.params;
    return (Number(queryType) in titles ? Number(queryType) : 0) as Kind;
  };
  #load = () => this.store.init(this.props.route.params.goodInfo ?? {}, this.#kind());

  override render() {
    const { isReady, isUnreachable } = this.store.state().toObject();
    const kind = this.#kind();
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title={titles[kind]} />
        {isUnreachable ? (
          <LoadFailed onRetry={this.#load} />
        ) : !isReady ? (
          <EvaluateSkeleton queryType={kind} />
        ) : kind === WRITTEN ? (
          <EvaluateView />
        ) : (
          <View style={{ flex: 1 }}>
            <EvaluateForm />
            <Bottom />
          </View>
        )}
        <Viewer />
      </View>
    );
  }
}

const Bottom = Relax<EvaluateSubmitStore>()(['uploads', 'save'], ({ relaxProps: { uploads, save } }) => (
  <SubmitBar text="提交" disabled={uploads > 0} onClick={save} />
));

const Viewer = Relax<EvaluateSubmitStore>()(
  ['pictures', 'showFileIndex', 'showFile'],
  ({ relaxProps: { pictures, showFileIndex, showFile } }) =>
    showFileIndex === undefined ? null : (
      <ImagesViewer
        images={pictures.map(({ artworkUrl = '' }) => artworkUrl)}
        current={showFileIndex}
        onCancel={() => showFile()}
      />
    ),
);

export default StoreProvider(EvaluateSubmitStore)(EvaluateSubmit);
