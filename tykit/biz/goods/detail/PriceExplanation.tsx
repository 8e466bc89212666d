import { StyleSheet, View } from 'react-native';
import { RuledTitle } from '~/tykit/labels/RuledTitle';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

const ITEMS = {
  '1.市场价':
    '市场价是商品吊牌标注价，专柜销售价、正品零售价、厂商零售价，或在本平台上曾经展示过的价格，并非原价，仅供参考。',
  '2.商城价':
    '商城价是指商品在本平台的实际标注价格，不会因展示和表达的差异而改变性质。实际成交价格会因用户选择的规格、是否使用福点等情况发生变化，最终以订单结算页面的实际价格为准。',
  '3.商品详情标注价':
    '商品主图、详情页上以图片、文字等方式标注的优惠价、一口价、促销价，可能是在使用特定优惠后形成的价格，最终以订单结算页面实际价格为准。',
};

/** The explanation of prices that the law requires. */
export const PriceExplanation = () => (
  <View style={{ gap: 8 }}>
    <RuledTitle text="价格说明" />
    {Object.entries(ITEMS).map(([name, text]) => (
      <View key={name} style={{ gap: 2 }}>
        <Text style={{ fontSize: 12, fontWeight: '500' }}>{name}</Text>
        <Text style={styles.text}>{text}</Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  text: { fontSize: 12, lineHeight: 18, color: look.soft },
});
