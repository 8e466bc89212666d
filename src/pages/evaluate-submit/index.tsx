import { View } from 'react-native';
import type { ScreenProps } from '~/core/routes';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { useLoaded } from '~/tykit/page/useLoaded';
import { EvaluateForm } from './components/EvaluateForm';
import { EvaluateSkeleton } from './components/EvaluateSkeleton';
import { EvaluateView } from './components/EvaluateView';
import { loadReview } from './load';
import { type Kind, WRITTEN } from './rules';

const titles = ['评价商品', '评价店铺', '评价详情'] as const;

/** Writes a review of goods, rates their store, or shows a written review. */
export default function EvaluateSubmit({ route: { params } }: ScreenProps<'EvaluateSubmit'>) {
  const kind = (Number(params.queryType) in titles ? Number(params.queryType) : 0) as Kind;
  const { skuId, storeId, tid } = params.goodInfo ?? {};
  const subject = { skuId, storeId, tid };
  const skeleton = <EvaluateSkeleton queryType={kind} />;
  const { standIn, context } = useLoaded(() => loadReview(subject, kind), { waiting: skeleton });
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title={titles[kind]} />
      {standIn ??
        (kind === WRITTEN ? (
          <EvaluateView {...context} />
        ) : (
          <EvaluateForm kind={kind} subject={subject} base={context.base} />
        ))}
    </View>
  );
}
