/*
 * Shows all reviews of the goods, with likes, unfolding and full-screen pictures. The route gives
 * the goods, init puts them into the page state, and only then is the list mounted. Taps in a row
 * call actions that change this state, and the state returns to the rows as the list's extra data.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import type { GoodsEvaluateVO } from '~/api/records/evaluations';
import type { ScreenProps } from '~/core/routes';
import { useIsCustomer } from '~/tykit/biz/account/useIsCustomer';
import { withLikes } from '~/tykit/biz/goods/likes';
import { ReviewItem } from '~/tykit/biz/goods/ReviewItem';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Modal } from '~/tykit/modal/Modal';
import { Header } from '~/tykit/page/Header';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { ImagesViewer } from '~/uilib/components/images-viewer';
import { changeText, clean, closeBigImg, giveLike, init, showBigImg } from './actions';
import { goodsDetailEvaluationListMain as page } from './constant';

/** All reviews of the goods. */
export default function GoodsDetailEvaluationList({ route }: ScreenProps<'GoodsDetailEvaluationList'>) {
  const { goods } = route.params;
  // When the goods change, React runs clean for the old ones before init starts for the new ones.
  useEffect(() => {
    void init(String(goods));
    return clean;
  }, [goods]);
  // While goodsId is 0 the list is left out, so no request goes out without goods. A picture
  // without an address becomes an empty text and isn't dropped, which keeps bigImgIndex pointing
  // at the tapped one.
  const { goodsId, visible, bigImgList, bigImgIndex } = page.use();
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="全部评价" />
      {goodsId !== 0 && <Reviews goodsId={goodsId} />}
      {visible && (
        <Modal onRequestClose={closeBigImg}>
          <ImagesViewer
            images={bigImgList.map(({ artworkUrl = '' }) => artworkUrl)}
            current={bigImgIndex}
            onCancel={closeBigImg}
          />
        </Modal>
      )}
    </View>
  );
}

/**
 * The part of the page state that a row reads.
 */
type Shown = Pick<
  ReturnType<typeof page.read>,
  'zanGoodsEvaluateList' | 'cancelZanGoodsEvaluateList' | 'visibleMap' | 'iepInfo' | 'checkEnterpriseEnable'
>;

/**
 * The server's review is combined with the likes given on this page, both for drawing and for the
 * next like, so a second tap starts from what the customer sees.
 */
const renderRow = (review: GoodsEvaluateVO, shown: Shown) => (
  <View style={styles.row}>
    <ReviewItem
      review={withLikes(review, shown)}
      enterprise={shown.checkEnterpriseEnable ? shown.iepInfo : undefined}
      isUnfolded={Boolean(shown.visibleMap[review.evaluateId ?? ''])}
      onUnfold={() => changeText(review.evaluateId)}
      onPicture={(at) => showBigImg(review, at)}
      onLike={() => void giveLike(withLikes(review, shown))}
    />
  </View>
);

function Reviews({ goodsId }: { goodsId: string }) {
  const shown = page.use();
  // Logging in changes the address of the list, because only the one for customers contains their
  // own likes.
  const isCustomer = useIsCustomer();
  return (
    <TyListView
      url={`/goodsDetailEvaluate/evaluatePage${isCustomer ? 'Login' : ''}`}
      dataPropsName="context.goodsEvaluateVOPage.content"
      params={{ goodsId, isShow: 1 }}
      keyProps="evaluateId"
      extraData={shown}
      renderRow={renderRow}
      renderEmpty={() => <TYEmpty desc="该商品暂无评论" />}
    />
  );
}

const styles = StyleSheet.create({
  row: { marginTop: look.gap, paddingHorizontal: look.edge, backgroundColor: look.card },
});
