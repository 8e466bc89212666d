import { useCallback, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { PayingMemberCustomerRelVO, PayingMemberLevelVO } from '~/api/records/membership';
import type { PaidMemberSetting } from '~/api/records/userCentre';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import { GoldButton } from '~/tykit/biz/paidMember/GoldButton';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { HintBar } from '~/tykit/page/HintBar';
import { Loading } from '~/tykit/page/Loading';
import { useReturn } from '~/tykit/page/onReturn';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { MembershipCard } from './components/MembershipCard';
import { RecommendedGoods } from './components/RecommendedGoods';

interface Offered {
  payingMemberLevelVOList: readonly PayingMemberLevelVO[];
  /** The customer's own membership; empty for who has never had one. */
  payingMemberCustomerRelVO: PayingMemberCustomerRelVO;
  /** Empty while nobody knows whether memberships are sold. */
  paymemberSetting: PaidMemberSetting;
}

/** The memberships that can be bought, and the customer's own. */
export default function PayingMemberCenter() {
  const [offered, setOffered] = useState<Offered>();
  const [isFailed, setFailed] = useState(false);
  /** What is on show: a level, and one of its prices. The customer's own level comes first. */
  const [shown, setShown] = useState<{ level?: number; price: number }>({ price: 0 });

  const init = useCallback(async () => {
    setFailed(false);
    const [levels, detail, setting] = await Promise.all([
      ask('GET /paymember/levels'),
      ask('GET /paymember/detail'),
      ask('GET /paymember/setting'),
    ]);
    if (!succeeded(levels)) return setFailed(true);
    setOffered((last) => ({
      payingMemberLevelVOList: levels.context.payingMemberLevelVOList ?? [],
      payingMemberCustomerRelVO: succeeded(detail)
        ? (detail.context.payingMemberCustomerRelVO ?? {})
        : (last?.payingMemberCustomerRelVO ?? {}),
      paymemberSetting: succeeded(setting) ? setting.context : (last?.paymemberSetting ?? {}),
    }));
  }, []);
  useEffect(() => void init(), [init]);
  useReturn(init);

  const content = ({ payingMemberLevelVOList: levels, payingMemberCustomerRelVO: own, paymemberSetting }: Offered) => {
    const isPayingMember = own.levelId !== undefined;
    const isSold = Boolean(Number(paymemberSetting.enable ?? 0));
    const isStopped = !isSold && Object.keys(paymemberSetting).length > 0;
    const held = levels.findIndex(({ levelId }) => String(levelId) === String(own.levelId));
    const at = Math.min(shown.level ?? Math.max(0, held), levels.length - 1);
    const level = levels[at];
    const selected = Math.min(shown.price, (level?.payingMemberPriceVOS?.length ?? 1) - 1);
    const open = () =>
      level &&
      msg.emit('router: goToNext', {
        routeName: 'PayMemberOpen',
        levelId: level.levelId,
        isFirst: !isPayingMember,
        selected,
      });
    return (
      <ScrollView contentContainerStyle={{ paddingBottom: 24 }}>
        {isStopped && <HintBar text="付费会员已停用，现有的付费会员仍可享受权益至有效期结束" />}
        {level ? (
          <MembershipCard
            levels={levels}
            at={at}
            selected={selected}
            own={isPayingMember ? own : undefined}
            isSold={isSold}
            onLevel={(next) => setShown({ level: next, price: 0 })}
            onPrice={(price) => setShown({ level: at, price })}
          />
        ) : (
          <TYEmpty desc="暂无可开通的会员" marginTop={300} />
        )}
        {isSold && level && (
          <View style={styles.button}>
            <GoldButton text={isPayingMember ? '立即续费' : '立即开通'} onPress={open} />
          </View>
        )}
        {level && <RecommendedGoods key={level.levelId} level={level} />}
      </ScrollView>
    );
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="付费会员中心" />
      {offered ? content(offered) : isFailed ? <LoadFailed onRetry={() => void init()} /> : <Loading />}
    </View>
  );
}

const styles = StyleSheet.create({ button: { marginHorizontal: look.edge, marginTop: 16 } });
