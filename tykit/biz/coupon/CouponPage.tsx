import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { CouponInfoVO } from '~/api/records/coupons';
import { HtmlView } from '~/tykit/html/HtmlView';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

interface CouponPageProps {
  coupon: CouponInfoVO;
  /** The coupon's card. */
  card: ReactNode;
  /** Buttons below the scrolling content. */
  children?: ReactNode;
}

/** One coupon with its rules. */
export const CouponPage = ({ coupon: { couponDesc }, card, children }: CouponPageProps) => (
  <>
    <ScrollView style={{ flex: 1 }} contentContainerStyle={styles.body}>
      {card}
      <View style={styles.rules}>
        <Text style={styles.title}>优惠券规则说明</Text>
        {couponDesc ? <HtmlView html={inLines(couponDesc)} /> : <Text style={styles.none}>暂无使用规则</Text>}
      </View>
    </ScrollView>
    {children}
  </>
);

/** Rules are HTML or plain text, so line breaks are turned into HTML. */
export const inLines = (text: string): string => text.replace(/\r?\n/g, '<br/>');

const styles = StyleSheet.create({
  body: { padding: look.edge, gap: look.edge },
  rules: { padding: look.edge, gap: look.gap, borderRadius: look.radius, backgroundColor: look.card },
  title: { fontSize: 16, fontWeight: '500' },
  none: { color: look.soft },
});
