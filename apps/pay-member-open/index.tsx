import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { PayingMemberLevelVO } from '~/api/records/membership';
import { msg, tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { device } from '~/platform/device';
import { BROWN, GoldButton } from '~/tykit/biz/paidMember/GoldButton';
import { optionName } from '~/tykit/biz/paidMember/options';
import { beginPurchase } from '~/tykit/biz/paidMember/purchase';
import { usePriceRights } from '~/tykit/biz/paidMember/usePriceRights';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** Buys or renews a membership. */
export default function PayMemberOpen({ route }: ScreenProps<'PayMemberOpen'>) {
  const { levelId = '', isFirst = false, selected } = route.params;
  return (
    <LoadedPage title="付费会员中心" load={() => ask('GET /paymember/level/:levelId', { levelId })}>
      {({ payingMemberLevelVO: level = {} }) => (
        <Offer level={{ levelId, ...level }} isFirst={isFirst} selected={Number(selected)} />
      )}
    </LoadedPage>
  );
}

interface OfferProps {
  level: Partial<PayingMemberLevelVO> & Pick<PayingMemberLevelVO, 'levelId'>;
  isFirst: boolean;
  /** The position of the price that was chosen on the page before. */
  selected: number;
}

function Offer({ level, isFirst, selected: first }: OfferProps) {
  const [chosen, setChosen] = useState(first);
  const selectList = level.payingMemberPriceVOS ?? [];
  const selected = selectList[chosen] ? chosen : 0;
  const option = selectList[selected];
  const equities = usePriceRights(option?.priceId);

  const commitPayMember = async () => {
    if (!option) return;
    const answer = await beginPurchase(level, option);
    if (!succeeded(answer)) return tipFailure(answer);
    const { recordId: tid, isPaid } = answer.context;
    if (!isPaid) return msg.emit('router: goToNext', { routeName: 'PayOrder', tid, isPayMemberCome: true });
    tip('上次的提交已成功，没有重复提交');
    msg.emit('payingMember:init');
    msg.emit('router: goToNext', { routeName: 'PayingMemberCenter' });
  };
  return (
    <>
      <ScrollView contentContainerStyle={{ padding: look.edge, gap: look.edge }}>
        <Text style={styles.title}>{level.levelName}</Text>
        {selectList.map((price, at) => (
          <Tap
            key={price.priceId}
            label={optionName(price, at)}
            role="radio"
            checked={at === selected}
            onPress={() => setChosen(at)}
            style={[styles.option, at === selected && styles.chosen]}
          >
            <Text style={styles.name}>{optionName(price, at)}</Text>
            <Text style={styles.price}>¥{price.priceTotal ?? 0}</Text>
          </Tap>
        ))}
        <View style={styles.panel}>
          <Text style={styles.title}>会员权益</Text>
          <ScrollView horizontal showsHorizontalScrollIndicator={false}>
            {equities?.rights.map(({ rightsId, rightsLogo, rightsName }) => (
              <View key={rightsId} style={styles.right}>
                <TYImage src={rightsLogo} style={styles.logo} />
                <Text numberOfLines={1} style={{ fontSize: 12 }}>
                  {rightsName}
                </Text>
              </View>
            ))}
          </ScrollView>
        </View>
      </ScrollView>
      {option && (
        <View style={styles.bar}>
          <GoldButton text={`立即${isFirst ? '支付' : '续费'} ¥${option.priceTotal ?? 0}`} onPress={commitPayMember} />
          <View style={styles.agreement}>
            <Text style={styles.soft}>购买即视为同意</Text>
            <Tap
              label="付费会员协议"
              reach={12}
              onPress={() => msg.emit('router: goToNext', { routeName: 'PaidMemberAgreement' })}
            >
              <Text style={[styles.soft, { color: BROWN }]}>《付费会员协议》</Text>
            </Tap>
          </View>
        </View>
      )}
    </>
  );
}

const GOLD = '#D9A95B';

const styles = StyleSheet.create({
  title: { fontSize: 16, fontWeight: '600' },
  option: {
    height: 64,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderRadius: look.radius,
    borderWidth: 1,
    borderColor: look.card,
    backgroundColor: look.card,
  },
  chosen: { borderColor: GOLD, backgroundColor: '#FFF9EE' },
  name: { fontSize: 16 },
  price: { fontSize: 20, fontWeight: '600', color: BROWN },
  panel: { minHeight: 142, padding: look.edge, gap: look.edge, borderRadius: look.radius, backgroundColor: look.card },
  right: { width: 70, alignItems: 'center', gap: 6 },
  logo: { width: 54, height: 54, borderRadius: 27, backgroundColor: look.ground },
  bar: { padding: look.edge, paddingBottom: device.insets.bottom + look.edge, gap: 10, backgroundColor: look.card },
  agreement: { flexDirection: 'row', justifyContent: 'center' },
  soft: { fontSize: 12, color: look.soft },
});
