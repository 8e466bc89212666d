import { StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { FilteredListing } from '~/tykit/biz/listing/filtered/FilteredListing';
import { PromotionBar } from '~/tykit/biz/listing/promotion/PromotionBar';
import { promotionRow } from '~/tykit/biz/listing/promotion/PromotionGoodsItem';
import { PromotionSearchBar } from '~/tykit/biz/listing/promotion/PromotionSearchBar';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Progress } from '../Progress';
import { ActivityHeader } from './ActivityHeader';
import { OfferSheet } from './OfferSheet';
import { type ActivityStore, activityGoodsQL, elsewhereQL } from './store';
import { benefitText, lackText, titleOf } from './words';

const ActivityBar = Relax<ActivityStore>()(
  ['marketing', 'calc', { elsewhere: elsewhereQL }],
  ({ relaxProps: { marketing, calc, elsewhere } }) => {
    const others = elsewhere.reduce((all, { count }) => all + count, 0);
    if (!marketing || !calc) return <PromotionBar />;
    const kinds = calc.goodsInfoList?.filter(({ buyCount }) => buyCount).length ?? 0;
    const isMet = calc.lack === 0;
    return (
      <PromotionBar>
        <Progress
          chosen={`已选${kinds}种${calc.totalCount ?? 0}件`}
          amount={calc.totalAmount}
          isMet={isMet}
          notes={[isMet ? benefitText(marketing, calc) : lackText(marketing, calc)]}
          besides={others > 0 ? `另有${others}件参加其他活动` : undefined}
        />
      </PromotionBar>
    );
  },
);

/** Explains why there are no goods, once the reason is known. */
const ActivityCover = Relax<ActivityStore>()(
  ['errorText', 'activityFailure', 'loadActivity'],
  ({ relaxProps: { errorText, activityFailure, loadActivity } }) => (
    <View style={styles.screen}>
      <Header />
      {activityFailure ? (
        <LoadFailed answer={activityFailure} onRetry={loadActivity} />
      ) : errorText ? (
        <TYEmpty emptyImg={errorText === '活动未开始' ? 'building' : 'lost'} desc={errorText} />
      ) : (
        <Loading />
      )}
    </View>
  ),
);

/** The goods of a promotion. */
export const ActivityGoods = Relax<ActivityStore>()(
  ['errorText', 'marketing', { question: activityGoodsQL }],
  ({ relaxProps: { question, errorText, marketing } }) =>
    errorText === null ? (
      <FilteredListing
        question={question}
        renderRow={promotionRow}
        header={
          <>
            <Header title={titleOf(marketing)} />
            <PromotionSearchBar />
            <ActivityHeader />
          </>
        }
      >
        <ActivityBar />
        <OfferSheet />
      </FilteredListing>
    ) : (
      <ActivityCover />
    ),
);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: look.card } });
