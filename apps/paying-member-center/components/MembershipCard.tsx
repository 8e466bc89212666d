import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { CustomerLevelRightsVO, PayingMemberCustomerRelVO, PayingMemberLevelVO } from '~/api/records/membership';
import { msg } from '~/core/msg';
import { formatDay } from '~/core/util/date';
import { optionName, rightsOf } from '~/tykit/biz/paidMember/options';
import { usePriceRights } from '~/tykit/biz/paidMember/usePriceRights';
import { gradient } from '~/tykit/gradient';
import { TYImage } from '~/tykit/image/TYImage';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { Pager } from '~/uilib/components/pager';

interface MembershipCardProps {
  levels: readonly PayingMemberLevelVO[];
  /** The positions of the level on show and of its price. */
  at: number;
  selected: number;
  /** The customer's membership; empty if he has never had one. */
  membership: PayingMemberCustomerRelVO;
  /** The position of the card that shows this membership. */
  held?: number;
  isSold: boolean;
  onLevel: (at: number) => void;
  onPrice: (at: number) => void;
}

/** The levels as cards, and below them the prices of the level with their benefits. Both can be swiped. */
export function MembershipCard({
  levels,
  at,
  selected,
  membership,
  held,
  isSold,
  onLevel,
  onPrice,
}: MembershipCardProps) {
  const { width } = useWindowDimensions();
  const prices = levels[at]?.payingMemberPriceVOS ?? [];
  const rights = usePriceRights(prices[selected]?.priceId);
  return (
    <>
      <Pager
        items={levels}
        width={width}
        start={at}
        onTurn={onLevel}
        renderPage={(level, place) => {
          const isHeld = place === held;
          const benefits = level.payingMemberPriceVOS?.[place === at ? selected : 0]?.payingMemberRightsRelVOS ?? [];
          return (
            <LinearGradient {...gradient('#3B3330', '#1E1A19')} style={styles.card}>
              <View style={styles.line}>
                <Text numberOfLines={1} style={styles.name}>
                  {level.levelName}
                </Text>
                {level.levelNickName && <Text style={styles.tag}>{level.levelNickName}</Text>}
                {held !== undefined && <Standing {...(isHeld && membership)} />}
              </View>
              {isHeld ? (
                <Savings {...membership} />
              ) : (
                isSold && <Text style={styles.gold}>开通立享{benefits.length}项特权</Text>
              )}
            </LinearGradient>
          );
        }}
      />
      <Dots count={levels.length} at={at} />
      {prices.length > 0 && (
        <View style={styles.prices}>
          <Pager
            key={levels[at]?.levelId}
            items={prices}
            width={width - 2 * look.edge}
            start={selected}
            onTurn={onPrice}
            renderPage={(price, place) => (
              <View style={styles.price}>
                <Text style={styles.title}>
                  {optionName(price, place)} ¥{price.priceTotal ?? 0}
                </Text>
                {prices.length > 1 && <Text style={styles.soft}>左右滑动查看其他方案</Text>}
                <View style={styles.rights}>
                  {rightsOf(price, rights?.priceId === price.priceId ? rights?.rights : []).map((right, index) => (
                    <Right key={index} right={right} priceId={price.priceId} />
                  ))}
                </View>
              </View>
            )}
          />
          <Dots count={prices.length} at={selected} />
        </View>
      )}
    </>
  );
}

const ENDED = 2;

/** The end of the customer's membership, and a link to his purchases. */
const Standing = ({ expirationDate, levelState }: PayingMemberCustomerRelVO) => (
  <View style={styles.standing}>
    {expirationDate && levelState !== ENDED && <Text style={styles.note}>{formatDay(expirationDate)}到期</Text>}
    <Tap
      label="购买记录"
      reach={10}
      onPress={() => msg.emit('router: goToNext', { routeName: 'PayMemberBuyList' })}
      style={styles.records}
    >
      <Text style={styles.note}>购买记录</Text>
    </Tap>
  </View>
);

const Savings = ({ discountAmount = 0, levelId }: Pick<PayingMemberCustomerRelVO, 'discountAmount' | 'levelId'>) => (
  <Tap
    label="省钱明细"
    reach={10}
    onPress={() => msg.emit('router: goToNext', { routeName: 'PayMemberSaveMoney', levelId })}
  >
    <Text style={styles.gold}>
      开通会员至今已为您节省<Text style={styles.saved}> {discountAmount} </Text>元 ▸
    </Text>
  </Tap>
);

const Right = ({ right, priceId }: { right: Partial<CustomerLevelRightsVO>; priceId: number | string }) => {
  const { rightsId, rightsName = '会员权益', rightsLogo } = right;
  const open = () =>
    rightsId !== undefined &&
    msg.emit('router: goToNext', { routeName: 'PayingMemberPrivilegeDetails', priceId, rightsId });
  return (
    <Tap label={rightsName} onPress={open} style={styles.right}>
      <TYImage src={rightsLogo} style={styles.logo} />
      <Text numberOfLines={1} style={{ fontSize: 12 }}>
        {rightsName}
      </Text>
    </Tap>
  );
};

const Dots = ({ count, at }: { count: number; at: number }) => (
  <View style={styles.dots}>
    {count > 1 &&
      Array.from({ length: count }, (_, place) => (
        <View key={place} style={[styles.dot, place === at && styles.current]} />
      ))}
  </View>
);

const GOLD = '#F3D9A8';

const styles = StyleSheet.create({
  card: {
    minHeight: 144,
    marginHorizontal: look.edge,
    marginTop: look.edge,
    padding: 16,
    borderRadius: 12,
    justifyContent: 'space-between',
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1, fontSize: 20, fontWeight: '600', color: GOLD },
  tag: {
    paddingHorizontal: 6,
    paddingVertical: 1,
    borderRadius: 4,
    overflow: 'hidden',
    fontSize: 10,
    color: '#5A3A12',
    backgroundColor: GOLD,
  },
  standing: { marginLeft: 'auto', alignItems: 'flex-end', gap: 6 },
  note: { fontSize: 10, color: GOLD },
  records: { paddingHorizontal: 8, paddingVertical: 2, borderRadius: 10, borderWidth: 1, borderColor: GOLD },
  gold: { fontSize: 12, color: GOLD },
  saved: { fontSize: 20, fontWeight: '600', color: GOLD },
  prices: { marginHorizontal: look.edge, borderRadius: 12, overflow: 'hidden', backgroundColor: look.card },
  price: { minHeight: 200, padding: 16, alignItems: 'center', gap: 6 },
  title: { fontSize: 18, fontWeight: '600' },
  soft: { fontSize: 12, color: look.soft },
  rights: { alignSelf: 'stretch', marginTop: 8, flexDirection: 'row', flexWrap: 'wrap', rowGap: 12 },
  right: { width: '25%', alignItems: 'center', gap: 6 },
  logo: { width: 54, height: 54, borderRadius: 27, backgroundColor: look.ground },
  dots: { height: 20, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
  dot: { width: 6, height: 4, borderRadius: 2, backgroundColor: look.pale },
  current: { width: 12, backgroundColor: '#C99A4B' },
});
