import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { addZero } from '~/core/util/format';
import type { SpuContext } from '~/tykit/biz/choose/spu/spuContext';
import { getPriceRange } from '~/tykit/biz/choose/wholesale/model';
import { PriceRange } from '~/tykit/biz/choose/wholesale/PriceRange';
import { StepTable } from '~/tykit/biz/choose/wholesale/StepTable';
import { BY_COUNT, goodsSteps } from '~/tykit/biz/choose/wholesale/steps';
import { commissionOf, isEarning } from '~/tykit/biz/goods/commission';
import { GoodsDetailPrice } from '~/tykit/biz/goods/detail/GoodsDetailPrice';
import { VipLevelTag } from '~/tykit/biz/labels/VipLevelTag';
import { platformConst } from '~/tykit/platformConst';
import { Text } from '~/tykit/Text';

interface PriceProps extends Omit<ComponentProps<typeof GoodsDetailPrice>, 'children'> {
  /** The goods with all SKUs, if they are sold wholesale. */
  offer?: SpuContext;
}

/** The price, wholesale for all SKUs or by quantity, and the commission on one piece. */
export function Price({ offer, sku, ...keys }: PriceProps) {
  return (
    <View style={{ gap: 6 }}>
      <GoodsDetailPrice sku={sku} {...keys}>
        {offer && <WholesalePrice {...offer} />}
      </GoodsDetailPrice>
      {isEarning(sku) && <Text style={styles.earning}>赚{addZero(commissionOf(sku))}元</Text>}
    </View>
  );
}

function WholesalePrice(offer: SpuContext) {
  const { goods, goodsSpecs, goodsIntervalPrices } = offer;
  const isByCount = goods?.priceType === BY_COUNT;
  const hasSteps = isByCount && (goods.allowPriceSet === 0 || !goodsSpecs?.length);
  return (
    <View style={{ gap: 6 }}>
      {hasSteps ? (
        <StepTable steps={goodsSteps(goodsIntervalPrices)} unit={goods.goodsUnit ?? '件'} />
      ) : (
        <PriceRange range={getPriceRange(offer)} />
      )}
      {isByCount && <VipLevelTag text="阶梯价" />}
    </View>
  );
}

const styles = StyleSheet.create({ earning: { fontSize: 12, color: platformConst.mainColor } });
