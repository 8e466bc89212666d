import { StyleSheet } from 'react-native';
import { theme } from '~/core/theme';
import { EstimateCommission } from '~/tykit/biz/community/EstimateCommission';
import { MarketingLabel } from '~/tykit/biz/labels/MarketingLabel';
import { SlowTap } from '~/tykit/buttons/SlowTap';
import { Text } from '~/tykit/Text';
import { showGoodsDetail } from '../actions';
import { detailMain } from '../constant';
import { GoodsFacts } from './GoodsFacts';
import { Section } from './Section';

/** The goods of the activity. */
export function Goods() {
  const goods = detailMain.use((state) => state.activityDetail?.esGoodsInfoVOList) ?? [];
  const tag = { color: theme.getThemeColor(), backgroundColor: `${theme.getThemeColor()}1A` };
  return (
    <Section title="本团商品">
      {goods.map((sku) => (
        <SlowTap key={sku.goodsInfoId} label={sku.goodsInfoName ?? '商品'} onPress={() => showGoodsDetail(sku)}>
          <GoodsFacts
            goods={sku}
            beside={
              sku.estimateCommission !== undefined && (
                <EstimateCommission minCommission={sku.estimateCommission} maxCommission={sku.estimateCommission} />
              )
            }
          >
            {sku.goodsSubtitle ? (
              <Text numberOfLines={1} style={[styles.subtitle, tag]}>
                {sku.goodsSubtitle}
              </Text>
            ) : null}
            <MarketingLabel goodsLabel={sku.goodsLabelList} />
          </GoodsFacts>
        </SlowTap>
      ))}
    </Section>
  );
}

const styles = StyleSheet.create({
  subtitle: { alignSelf: 'flex-start', paddingHorizontal: 4, borderRadius: 2, fontSize: 10, lineHeight: 16 },
});
