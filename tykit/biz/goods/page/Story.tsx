import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Id } from '~/api/records/common';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { isSameId } from '~/core/util/sameId';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { GoodsDetailEvaluation } from '../detail/EvaluationSummary';
import { GoodsDetailDesc } from '../detail/GoodsDetailDesc';
import { GoodsDetailStoreScore } from '../detail/StoreScore';
import { withLikes } from '../likes';
import { ReviewItem } from '../ReviewItem';
import type { GoodsPageStore } from './store';

/** The reviews of the goods, if the mall shows them. */
export const Reviews = Relax<GoodsPageStore>()(
  [
    'isShow',
    'top3Evaluate',
    'goods',
    'vopAppaiseUrl',
    'zanGoodsEvaluateList',
    'cancelZanGoodsEvaluateList',
    'iepInfo',
    'checkEnterpriseEnable',
    'giveLike',
    'showBigPicture',
  ],
  ({ relaxProps }) => {
    const { isShow, top3Evaluate, goods, vopAppaiseUrl, giveLike, showBigPicture, ...page } = relaxProps;
    const [unfolded, setUnfolded] = useState<readonly (string | undefined)[]>([]);
    if (!isShow || !goods) return null;
    const { goodsEvaluateCountResponse = {}, listResponse } = top3Evaluate;
    const reviews = listResponse?.goodsEvaluateVOList ?? [];
    const toggle = (id?: string) =>
      setUnfolded((all) => (all.includes(id) ? all.filter((one) => one !== id) : [...all, id]));
    return (
      <GoodsDetailEvaluation
        goodsId={goods.goodsId}
        count={goodsEvaluateCountResponse.evaluateConut}
        praise={goodsEvaluateCountResponse.praise}
        outsideUrl={vopAppaiseUrl}
      >
        {reviews.length > 0 &&
          reviews.map((review) => (
            <ReviewItem
              key={review.evaluateId}
              review={withLikes(review, page)}
              enterprise={page.checkEnterpriseEnable ? page.iepInfo : undefined}
              isUnfolded={unfolded.includes(review.evaluateId)}
              onUnfold={() => toggle(review.evaluateId)}
              onPicture={(at) => showBigPicture(review.evaluateImageList?.[at]?.artworkUrl ?? '')}
              onLike={() => void giveLike(withLikes(review, page))}
            />
          ))}
      </GoodsDetailEvaluation>
    );
  },
);

export const StoreScore = Relax<GoodsPageStore>()(['store'], ({ relaxProps: { store } }) =>
  store.storeName ? <GoodsDetailStoreScore store={store} /> : null,
);

/** The goods' description, and further texts of their store. */
export const Description = Relax<GoodsPageStore>()(
  [
    'goodsBrand',
    'goodsProperty',
    'goodsTemplate',
    'descDetail',
    'storeGoodsTabs',
    'storeGoodsTabContent',
    'tabKey',
    'changeTabKey',
  ],
  ({ relaxProps }) => {
    const { goodsBrand, goodsProperty, goodsTemplate, descDetail, storeGoodsTabs, tabKey, changeTabKey } = relaxProps;
    const isOwn = isSameId(tabKey, -1);
    const chosen = relaxProps.storeGoodsTabContent.find(({ tabId }) => isSameId(tabId, tabKey));
    const tabs: [Id, string][] = [
      [-1, '商品详情'],
      ...storeGoodsTabs.map((tab): [Id, string] => [tab.tabId, tab.tabName ?? '']),
    ];
    return (
      <View>
        {storeGoodsTabs.length > 0 && (
          <ScrollView
            role="tablist"
            horizontal
            showsHorizontalScrollIndicator={false}
            contentContainerStyle={styles.tabs}
          >
            {tabs.map(([id, name]) => (
              <Tap
                key={id}
                label={name}
                role="tab"
                selected={isSameId(id, tabKey)}
                reach={8}
                onPress={() => changeTabKey(id)}
              >
                <Text style={isSameId(id, tabKey) && { color: theme.getThemeColor(), fontWeight: '600' }}>{name}</Text>
              </Tap>
            ))}
          </ScrollView>
        )}
        <GoodsDetailDesc
          brand={goodsBrand}
          properties={goodsProperty}
          template={goodsTemplate}
          description={descDetail}
          tabDetail={isOwn ? undefined : (chosen?.tabDetail ?? '')}
        />
      </View>
    );
  },
);

const styles = StyleSheet.create({ tabs: { paddingHorizontal: look.edge, paddingTop: 12, gap: 20 } });
