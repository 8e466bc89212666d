import { ScrollView, StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import type { RouteParams } from '~/core/routes';
import { session } from '~/core/session';
import { theme } from '~/core/theme';
import { figure, fmoney } from '~/core/util/format';
import { checkNavigate, dealNotLogin, hasDistributorCentre, isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { GoodsItem } from '~/tykit/biz/goods/GoodsItem';
import { openGoods } from '~/tykit/biz/goods/open';
import { Entrance } from '~/tykit/biz/reselling/Entrance';
import { HotGoodsList } from '~/tykit/biz/reselling/HotGoodsList';
import { OVERLAP, ResellerHead } from '~/tykit/biz/reselling/ResellerHead';
import { lacks, useCentre } from '~/tykit/biz/reselling/useCentre';
import { KitButton } from '~/tykit/buttons/KitButton';
import { Icon } from '~/tykit/Icon';
import { MoreFailed } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Card, Figure, Row } from '~/tykit/page/Card';
import { EmptyPage } from '~/tykit/page/EmptyPage';
import { Header } from '~/tykit/page/Header';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { loadReward } from './load';
import { recruitingOf } from './recruit';

/**
 * The navigation is handed over as a callback, not run here, so that `checkNavigate` decides when
 * it happens. For a visitor that is after the login, and the chosen tab is still remembered in the
 * closure: '1' for the invited friends, '2' for the valid ones.
 */
const openUsers = (tab: RouteParams['MyCustomer']['tab']) =>
  checkNavigate(() => msg.emit('router: goToNext', { routeName: 'MyCustomer', tab }));

/** Rewards for inviting friends, and the way to become a distributor. Visitors can see it too. */
export default function RewardCenter() {
  const { centre: reward, standIn, renew, refreshControl } = useCentre(loadReward);
  // When the mall's tab bar lists 'distribution', this page is treated as a tab. The short header
  // below then draws nothing on its left; `undefined` leaves that side to the header's own
  // default.
  const isTab = Boolean(session.routerList?.includes('distribution'));
  const { distributeSetting, displayField } = reward;
  if (standIn || !distributeSetting?.openFlag)
    return (
      <View style={styles.page}>
        <Header title="奖励中心" renderLeft={isTab ? () => null : undefined} />
        {standIn ?? <EmptyPage />}
      </View>
    );
  // The distributor state is read afresh at each render; `loadReward` reads the customer's role
  // before it returns, so the answer is up to date here. With `openFlag` 1, `applyFlag` 1 and
  // `applyType` 0 the entrance leads to 'StoreBags'; a distributor gets `undefined` and sees no
  // entrance.
  const recruiting = recruitingOf(distributeSetting, hasDistributorCentre());
  // A count missing from a loaded record is shown as 0, while a record that is absent altogether
  // is left to `figure`.
  const friends = (which: 'inviteNum' | 'validInviteNum') =>
    String(figure(reward.inviteCustomer, (counts) => counts[which] ?? 0));
  return (
    <View style={styles.page}>
      <ScrollView showsVerticalScrollIndicator={false} refreshControl={refreshControl}>
        <ResellerHead
          customer={reward.customerInfo}
          inviter={reward.inviter}
          isTab={isTab}
          login={isLoginOrNotOpen() ? undefined : <LogIn />}
        />
        <View style={styles.cards}>
          <Balance amount={reward.balance} />
          <Card>
            <Row>
              <Figure text="邀新人数" value={friends('inviteNum')} perRow={2} onPress={() => openUsers('1')} />
              <Figure text="有效邀新" value={friends('validInviteNum')} perRow={2} onPress={() => openUsers('2')} />
            </Row>
          </Card>
          {recruiting && <Entrance {...recruiting} onPress={() => dealNotLogin(recruiting.routeName)} />}
          {lacks(reward, 'balance', 'inviteCustomer', 'hotGoodsList') && <MoreFailed onRetry={() => void renew()} />}
          <HotGoodsList
            goods={reward.hotGoodsList}
            renderGoods={(goods) => (
              <GoodsItem form="row" goods={goods} displayField={displayField} onPress={openGoods} />
            )}
          />
        </View>
      </ScrollView>
    </View>
  );
}

/** A button to log in. Afterwards the page reloads by itself. */
function LogIn() {
  // The event carries no callback: unlike a tap on the counts, this one has no destination to open
  // after the login.
  const color = theme.getThemeTextColor();
  return (
    <Tap label="登录" reach={10} onPress={() => msg.emit('loginModal:toggleVisible')} style={styles.login}>
      <Text style={{ fontSize: 18, fontWeight: '600', color }}>登录</Text>
      <Icon name="next" size={18} color={color} />
    </Tap>
  );
}

/** The customer's balance, with a button to withdraw it. */
function Balance({ amount }: { amount?: number }) {
  // The amount is split at the decimal point to print the two halves in different sizes: "12.50"
  // gives a large "12" and a small ".50". A text without a point leaves `cents` undefined, and
  // only the large part is drawn.
  const [yuan, cents] = String(figure(amount, fmoney)).split('.');
  const color = theme.getThemeColor();
  return (
    <View style={styles.balance}>
      <Icon name="wallet" size={24} color={color} />
      <Text style={{ flex: 1, fontSize: 14, fontWeight: '600' }}>
        <Text style={{ fontSize: 28, fontWeight: '600' }}>{yuan}</Text>
        {cents && `.${cents}`}
      </Text>
      <KitButton size="large" onPress={() => dealNotLogin('BalanceCash')}>
        立即提现
      </KitButton>
    </View>
  );
}

/**
 * The negative margin pulls the first card up over the lower end of the head. `OVERLAP` comes from
 * `ResellerHead` itself, so both sides use the same measure.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: look.ground },
  cards: { marginTop: -OVERLAP, marginHorizontal: look.edge, paddingBottom: look.edge, gap: look.gap },
  login: { flexDirection: 'row', alignItems: 'center' },
  balance: {
    height: 72,
    paddingHorizontal: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    gap: look.gap,
    borderRadius: look.radius,
    backgroundColor: look.card,
  },
});
