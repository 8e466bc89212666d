import { StyleSheet, View } from 'react-native';
import type { GoodsBrandVO } from '~/api/records/discovery';
import type { GoodsTemplateResponse } from '~/api/records/goods';
import type { GoodsProperties } from '~/api/records/unconfirmed';
import { HtmlView } from '~/tykit/html/HtmlView';
import { RuledTitle } from '~/tykit/labels/RuledTitle';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { DetailCard } from './DetailRow';
import { GoodsText, RichText, SUPPLIERS_CSS } from './GoodsText';
import { PriceExplanation } from './PriceExplanation';
import { propertyValue } from './properties';

interface GoodsDetailDescProps {
  brand: Partial<GoodsBrandVO>;
  properties: GoodsProperties;
  template: NonNullable<GoodsTemplateResponse['goodsTemplateVO']>;
  /** Rich text; absent until it is loaded. */
  description?: string;
  /** A text of the store, which replaces the goods' description. */
  tabDetail?: string;
}

/** The properties of the goods, and the seller's description. */
export function GoodsDetailDesc({ brand, properties, template, description, tabDetail }: GoodsDetailDescProps) {
  const position = Number(template.position ?? Number.NaN);
  return (
    <View>
      <View style={styles.title}>
        <RuledTitle text="商品详情" style={{ fontSize: 12, color: look.soft }} />
      </View>
      <DetailCard style={{ paddingVertical: 12, gap: 12 }}>
        {tabDetail === undefined && <Parameters brand={brand} properties={properties} />}
        {(position === 0 || position === 2) && <RichText html={template.topContent} />}
        {tabDetail === undefined ? <GoodsText html={description} /> : <HtmlView html={tabDetail} css={SUPPLIERS_CSS} />}
        {(position === 1 || position === 2) && <RichText html={template.downContent} />}
        <PriceExplanation />
      </DetailCard>
    </View>
  );
}

function Parameters({
  brand: { brandName, nickName },
  properties,
}: Pick<GoodsDetailDescProps, 'brand' | 'properties'>) {
  const rows = [
    ...(brandName ? [{ id: 'brand', name: '品牌', value: nickName ? `${brandName}（${nickName}）` : brandName }] : []),
    ...(properties.goodsPropertyVOList ?? []).map(({ propId, propName, propType }) => ({
      id: String(propId),
      name: propName,
      value: propertyValue(properties, propId, propType),
    })),
  ];
  if (!rows.length) return null;
  return (
    <View style={styles.table}>
      {rows.map(({ id, name, value }, at) => (
        <View key={id} style={[styles.row, at > 0 && styles.next]}>
          <Text style={styles.name}>{name}</Text>
          <Text style={{ flex: 1, fontSize: 12 }}>{value}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { height: 52, justifyContent: 'center' },
  table: { borderWidth: StyleSheet.hairlineWidth, borderColor: look.hairline, borderRadius: 4 },
  row: { flexDirection: 'row', paddingHorizontal: 10, paddingVertical: 8, gap: 8 },
  next: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: look.hairline },
  name: { width: 88, fontSize: 12, color: look.soft },
});
