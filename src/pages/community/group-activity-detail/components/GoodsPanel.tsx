import { View } from 'react-native';
import { GoodsText } from '~/tykit/biz/goods/detail/GoodsText';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { BottomPanel } from '~/tykit/modal/BottomPanel';
import { showGoodsDetail } from '../actions';
import { detailMain } from '../constant';
import { GoodsFacts } from './GoodsFacts';

/** A panel with the seller's description of the goods. */
export function GoodsPanel() {
  const { isShowGoodsDetail, goodsDetail, descData, isDescMissing } = detailMain.use();
  if (!isShowGoodsDetail || !goodsDetail) return null;
  return (
    <BottomPanel title="商品详情" onClose={() => detailMain.commonChange('isShowGoodsDetail', false)}>
      <GoodsFacts goods={goodsDetail} />
      <View>
        {isDescMissing ? (
          <LoadFailed answer={undefined} onRetry={() => showGoodsDetail(goodsDetail)} />
        ) : (
          <GoodsText html={descData} />
        )}
      </View>
    </BottomPanel>
  );
}
