import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { figure, fmoney } from '~/core/util/format';
import { checkNavigate, dealNotLogin } from '~/tykit/biz/account/loggedIn';
import { userCentre } from '~/tykit/biz/account/userCentre';
import { creditScreen } from '~/tykit/biz/credit/entry';
import { Card, Figure, Row } from '~/tykit/page/Card';
import type { UserCenterStore } from '../store';

/** The numbers of favourites, followed stores and viewed goods. */
export const UserCenterCounters = Relax<UserCenterStore>()(
  ['goodsFollow', 'storeFollow', 'browseNum'],
  ({ relaxProps: { goodsFollow, storeFollow, browseNum } }) => {
    const color = theme.getThemeColor();
    const openStores = () =>
      checkNavigate(() => msg.emit('router: goToNext', { routeName: 'StoreAttention', whereFrom: userCentre() }));
    return (
      <Card>
        <Row>
          <Figure
            text="收藏商品"
            value={String(figure(goodsFollow))}
            color={color}
            perRow={3}
            onPress={() => dealNotLogin('UserStore')}
          />
          <Figure text="关注店铺" value={String(figure(storeFollow))} color={color} perRow={3} onPress={openStores} />
          <Figure
            text="我的足迹"
            value={String(figure(browseNum))}
            color={color}
            perRow={3}
            onPress={() => dealNotLogin('Footprint')}
          />
        </Row>
      </Card>
    );
  },
);

/** The customer's means of payment: balance, coupons, cards and credit. */
export const Wallet = Relax<UserCenterStore>()(
  ['accountBalanceTotal', 'unUseCount', 'unUseCard', 'unUseCashCardCount', 'creditInfo', 'alias', 'isOpen'],
  ({ relaxProps: { creditInfo, alias, isOpen, ...money } }) => {
    const perRow = isOpen ? 5 : 4;
    return (
      <Card title="我的资产">
        <Row>
          <Figure
            text="余额"
            value={String(figure(money.accountBalanceTotal, fmoney))}
            perRow={perRow}
            onPress={() => dealNotLogin('BalanceHome')}
          />
          <Figure
            text="福点"
            value={String(figure(money.unUseCashCardCount, fmoney))}
            perRow={perRow}
            onPress={() => dealNotLogin('MyCashCard')}
          />
          <Figure
            text="优惠券"
            value={String(figure(money.unUseCount))}
            perRow={perRow}
            onPress={() => dealNotLogin('MyCoupon')}
          />
          <Figure
            text="礼品卡"
            value={String(figure(money.unUseCard))}
            perRow={perRow}
            onPress={() => dealNotLogin('MyGiftCard')}
          />
          {isOpen && (
            <Figure
              text={alias || '授信'}
              value={String(figure(creditInfo, ({ usableAmount }) => fmoney(usableAmount)))}
              perRow={perRow}
              onPress={() => dealNotLogin(creditScreen(creditInfo ?? {}))}
            />
          )}
        </Row>
      </Card>
    );
  },
);
