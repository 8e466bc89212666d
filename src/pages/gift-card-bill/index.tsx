/*
 * Lists the movements of one gift card, page by page. The kind of card decides what a row shows:
 * amounts and balances appear for cash cards only. The kind reaches the rows as the list's extra
 * data, and the type of movement then selects its name, its sign and the label of its number.
 */
import { StyleSheet, View } from 'react-native';
import type { GiftCardBillVO } from '~/api/records/cards';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { formatDate } from '~/core/util/date';
import { addZero } from '~/core/util/format';
import { CASH, kindOf, PICK_UP } from '~/tykit/biz/cards/giftCard';
import { KitButton } from '~/tykit/buttons/KitButton';
import { pageCard } from '~/tykit/cards';
import { copyText } from '~/tykit/device/copyText';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Text } from '~/tykit/Text';

/**
 * The position of 订单退款 in the names below. A refund labels its number 退单号, any other movement 订单号.
 */
const REFUND = 1;
/** Names of the movements, by `businessType`. */
const names = ['订单抵扣', '订单退款', '激活礼品卡（发放）', '激活礼品卡（兑换）', '销卡', '订单取消'];
/**
 * Positions in the names whose amount is shown with a minus: 订单抵扣 and 销卡.
 */
const TAKES = [0, 4];

/** All payments and refunds of a gift card. */
export default function GiftCardBill({ route }: ScreenProps<'GiftCardBill'>) {
  // The type may be left out. It then stays undefined, since Number would turn it into NaN;
  // without a type, rows show no amounts and keep the general names.
  const { id: userGiftCardId, giftCardType } = route.params;
  // Parameters from an address are texts.
  const kind = giftCardType === undefined ? undefined : Number(giftCardType);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="使用记录" />
      <TyListView
        url="/giftCardBill/getGiftCardBillPage"
        dataPropsName="context.giftCardBillVOPage.content"
        params={{ userGiftCardId }}
        pageSize={10}
        keyProps="giftCardBillId"
        extraData={kind}
        renderRow={(record, type) => <Movement record={record} kind={type} />}
        renderEmpty={() => <TYEmpty emptyImg="receipt" desc="暂无礼品卡记录哦" />}
      />
    </View>
  );
}

function Movement({ record, kind }: { record: GiftCardBillVO; kind?: number }) {
  // A missing type becomes -1, which has no name and isn't in TAKES, so the row is still drawn,
  // with an empty name.
  const { businessType = -1, businessId, tradeBalance, tradeTime, afterBalance } = record;
  // For a known kind of card, 礼品卡 in this name is replaced below by the word for that kind. That
  // affects types 2 and 3, while a name such as 销卡 stays as it is.
  const name = names[businessType] ?? '';
  // Type 0 gives a minus in the ordinary ink colour; type 1 gives a plus in the theme colour.
  const takes = TAKES.includes(businessType);
  return (
    <View style={styles.row}>
      <View style={styles.line}>
        <Text numberOfLines={1} style={{ flexShrink: 1 }}>
          {businessType === REFUND ? '退单号：' : '订单号：'}
          {businessId ?? '-'}
        </Text>
        {businessId && (
          <KitButton type="greyLine" size="mini" onPress={() => copyText(businessId, '复制成功')}>
            复制
          </KitButton>
        )}
        {kind === CASH && (
          <Text style={[styles.amount, { color: takes ? look.ink : theme.getThemeColor() }]}>
            {takes ? '-' : '+'}
            {addZero(tradeBalance)}
          </Text>
        )}
      </View>
      <Text style={styles.soft}>
        变动类型：{kind === CASH || kind === PICK_UP ? name.replace('礼品卡', kindOf(kind)) : name}
      </Text>
      <View style={styles.line}>
        <Text style={[styles.soft, { flex: 1 }]}>{tradeTime ? formatDate(tradeTime) : '-'}</Text>
        {kind === CASH && <Text style={styles.soft}>余额：￥{addZero(afterBalance)}</Text>}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...pageCard, padding: look.edge, gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: look.gap },
  amount: { marginLeft: 'auto', fontSize: 16, fontWeight: '500' },
  soft: { fontSize: 12, color: look.soft },
});
