import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import { dealNotLogin, isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** A banner with the most that a paid membership would save on a SKU. It leads to the membership. */
export function PaidMemberEntrance({ skuId }: { skuId: string }) {
  const [offer, setOffer] = useState<{ discountPrice?: number }>();
  const isCustomer = isLoginOrNotOpen();
  useEffect(() => {
    let isWanted = true;
    void ask(`GET /paymember/goods/${isCustomer ? '' : 'unlogin/'}:skuId`, { skuId }).then((answer) => {
      if (isWanted && succeeded(answer)) setOffer(answer.context);
    });
    return () => {
      isWanted = false;
    };
  }, [skuId, isCustomer]);
  if (!offer || !Object.keys(offer).length) return null;
  return (
    <LinearGradient {...gradient('#3B3330', '#1E1A19')} style={styles.banner}>
      <Text numberOfLines={1} style={styles.gold}>
        开通付费会员最多可省<Text style={styles.figure}>{offer.discountPrice ?? 0}</Text>元
      </Text>
      <Tap label="立即开通" reach={8} onPress={() => dealNotLogin('PayingMemberCenter')}>
        <LinearGradient {...gradient('#FBE7C6', '#EFC98A')} style={styles.pill}>
          <Text style={{ fontSize: 12, color: '#5A3A12' }}>立即开通</Text>
        </LinearGradient>
      </Tap>
    </LinearGradient>
  );
}

/** Takes all coupons for new members with one tap. `onTake` resolves to whether the buyer has them now. */
export function NewMemberEntrance({ onTake }: { onTake: () => Promise<boolean> }) {
  const [hasThem, setHasThem] = useState(false);
  const see = () => msg.emit('router: goToNext', { routeName: 'NewExclusive' });
  const text = hasThem ? '查看更多' : '全部领取';
  return (
    <LinearGradient {...gradient('#FF6B4A', '#F0321E')} style={styles.banner}>
      <Text style={styles.pack}>新人券包</Text>
      <Tap
        label={text}
        reach={8}
        onPress={hasThem ? see : () => void onTake().then(setHasThem)}
        style={[styles.pill, { backgroundColor: hasThem ? 'rgba(255, 255, 255, 0.3)' : look.card }]}
      >
        <Text style={{ fontSize: 12, color: hasThem ? '#FFFFFF' : '#F0321E' }}>{text}</Text>
      </Tap>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  banner: {
    height: 48,
    marginHorizontal: look.edge,
    paddingHorizontal: look.edge,
    borderRadius: look.radius,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  gold: { flexShrink: 1, maxWidth: '78%', fontSize: 12, color: '#F5D9A8' },
  figure: { fontSize: 18, fontWeight: '700', color: '#F5D9A8' },
  pack: { fontSize: 16, fontWeight: '700', color: '#FFFFFF' },
  pill: { height: 26, paddingHorizontal: 12, borderRadius: 13, alignItems: 'center', justifyContent: 'center' },
});
