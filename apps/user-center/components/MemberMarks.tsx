import { StyleSheet, View } from 'react-native';
import type { CustomerCenterInfo } from '~/api/records/customers';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { firstPicture } from '~/tykit/biz/account/firstPicture';
import { dealNotLogin } from '~/tykit/biz/account/loggedIn';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { UserCenterStore } from '../store';

/** The customer's level, or his employer's logo, at the corner of the avatar. */
export function MemberLabel({
  customerLabelList = [],
  enterpriseCustomerLogo,
  enterpriseCustomerName = '',
  rankBadgeImg,
  customerLevelName = '',
}: CustomerCenterInfo) {
  const isEnterprise = customerLabelList.includes('enterprise-customer');
  const name = isEnterprise ? enterpriseCustomerName : customerLevelName;
  const badge = isEnterprise ? firstPicture(enterpriseCustomerLogo) : rankBadgeImg;
  if (!name && !badge) return null;
  return (
    <View style={styles.corner}>
      <Tap label={name || '会员中心'} reach={10} onPress={() => dealNotLogin('MemberCenter')} style={styles.label}>
        {badge ? <TYImage src={badge} style={{ width: 14, height: 14 }} /> : null}
        <Text numberOfLines={1} style={{ fontSize: 10 }}>
          {name}
        </Text>
      </Tap>
    </View>
  );
}

const GAP = '\u00A0\u00A0';

/** The growth value and the points, if the mall uses them. */
export const Pill = Relax<UserCenterStore, { color: string }>()(
  ['customer', 'growthValueIsOpen', 'pointsIsOpen'],
  ({ color, relaxProps: { customer, growthValueIsOpen, pointsIsOpen } }) => {
    const { growthValue = 0, pointsAvailable = 0 } = customer;
    const points = growthValueIsOpen ? `积分值:${pointsAvailable}` : `积分值${GAP}${pointsAvailable}`;
    if (!growthValueIsOpen && !pointsIsOpen) return null;
    return (
      <View style={styles.pill}>
        {growthValueIsOpen && (
          <Tap label={`成长值 ${growthValue}`} reach={10} onPress={() => dealNotLogin('MemberCenter')}>
            <Text style={{ fontSize: 12, color }}>{`成长值${GAP}${growthValue}`}</Text>
          </Tap>
        )}
        {pointsIsOpen && (
          <Tap label={`积分 ${pointsAvailable}`} reach={10} onPress={() => dealNotLogin('PointsList')}>
            <Text style={{ fontSize: 12, color }}>{points}</Text>
          </Tap>
        )}
      </View>
    );
  },
);

export const SignIn = Relax<UserCenterStore>()(
  ['topConfig', 'signFlag', 'pointsIsOpen'],
  ({ relaxProps: { topConfig, signFlag, pointsIsOpen } }) => {
    if (topConfig.signIn !== 'YES' || !pointsIsOpen) return null;
    const color = signFlag ? theme.getThemeTextColor() : theme.getThemeColor();
    const text = signFlag ? '已签到' : '签到';
    return (
      <Tap
        label={text}
        reach={8}
        onPress={() => dealNotLogin('Sign')}
        style={[styles.sign, signFlag ? { borderColor: color } : styles.signable]}
      >
        {!signFlag && <Icon name="calendar" size={14} color={color} />}
        <Text style={{ fontSize: 12, color }}>{text}</Text>
      </Tap>
    );
  },
);

const styles = StyleSheet.create({
  corner: { position: 'absolute', top: -2, left: 50, width: 110, flexDirection: 'row' },
  label: {
    height: 18,
    paddingHorizontal: 6,
    borderRadius: 9,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    backgroundColor: look.card,
  },
  pill: {
    height: 22,
    paddingHorizontal: 8,
    borderRadius: 11,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    backgroundColor: 'rgba(255, 255, 255, 0.2)',
  },
  sign: {
    position: 'absolute',
    right: 12,
    top: 8,
    height: 26,
    paddingHorizontal: 10,
    borderRadius: 13,
    borderWidth: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
  },
  signable: { borderColor: look.card, backgroundColor: look.card },
});
