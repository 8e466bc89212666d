import { TYRetailChoose2 } from '~/tykit/biz/choose/retail/RetailChoose';
import { Loading } from '~/tykit/page/Loading';
import { getCurrentSkuGoodsInfo, onRetailChoose2Confirm } from '../actions/chooser';
import { closeLayer } from '../actions/layers';
import { cartMain } from '../constant';

/** Changes the spec, count and promotion of a line. */
export function SpecLayer({ goodsInfoId }: { goodsInfoId: string }) {
  const data = cartMain.use((state) => state.spuGoodsDetailInfos);
  if (!data) return <Loading />;
  return (
    <TYRetailChoose2
      visible
      data={data}
      source="1"
      modalType="purchaseOrder"
      fetchWithChangeSpec={getCurrentSkuGoodsInfo}
      changeSpecVisible={(visible) => !visible && closeLayer()}
      onConfirm={(sku, marketingId) => sku.num > 0 && onRetailChoose2Confirm(goodsInfoId, sku, marketingId)}
    />
  );
}
