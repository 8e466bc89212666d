import { StyleSheet, View } from 'react-native';
import type { CustomerLevelWithRightsByCustomerIdResponse } from '~/api/records/membership';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { dealNotLogin, isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { BrandBand, BrandPill } from '~/tykit/biz/points/BrandBand';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

const LONGEST = 6;
/** Shortens long names. A masked phone number stays whole, since its first digits alone mean nothing. */
const shortName = (name: string) =>
  name.length > LONGEST && !name.includes('*') ? `${name.slice(0, LONGEST)}...` : name;

interface MemberCenterHeaderProps {
  /** Absent until loaded, as are the points. */
  userInfo?: Partial<CustomerLevelWithRightsByCustomerIdResponse>;
  pointsIsOpen: boolean;
  pointsAvailable?: number;
  changeLayer: () => void;
}

/** The customer's name, level and points. Visitors get a link to the login. */
export function MemberCenterHeader({ userInfo, pointsIsOpen, pointsAvailable, changeLayer }: MemberCenterHeaderProps) {
  const { customerName = '', headImg, rankBadgeImg, customerLevelName, customerGrowthValue = 0 } = userInfo ?? {};
  // A visitor has zero points. A customer's unknown points are shown as "--".
  const unknown = isLoginOrNotOpen() ? '--' : 0;
  const color = theme.getThemeTextColor();
  return (
    <BrandBand style={styles.band}>
      <View style={styles.avatar}>
        {headImg ? <TYImage src={headImg} style={styles.picture} /> : <Icon name="user" size={30} color={look.soft} />}
      </View>
      <View style={{ flex: 1, gap: 8 }}>
        <View style={styles.line}>
          {customerName !== '' && (
            <Text numberOfLines={1} style={[styles.name, { color }]}>
              {shortName(customerName)}
            </Text>
          )}
          {!isLoginOrNotOpen() ? (
            <Tap label="登录" reach={12} onPress={() => msg.emit('loginModal:toggleVisible')}>
              <Text style={[styles.name, { color }]}>{'登录 >'}</Text>
            </Tap>
          ) : (
            customerLevelName && (
              <Tap label={customerLevelName} reach={8} onPress={() => dealNotLogin('GrowthValue')} style={styles.level}>
                <TYImage src={rankBadgeImg} style={{ width: 14, height: 14 }} />
                <Text style={styles.levelText}>{customerLevelName}</Text>
              </Tap>
            )
          )}
        </View>
        <View style={styles.line}>
          <BrandPill
            label={`成长值:${userInfo ? customerGrowthValue : unknown} ▸`}
            onPress={() => dealNotLogin('GrowthValue')}
          />
          {pointsIsOpen && (
            <BrandPill label={`积分值:${pointsAvailable ?? unknown} ▸`} onPress={() => dealNotLogin('PointsList')} />
          )}
        </View>
      </View>
      <View style={{ alignSelf: 'flex-start' }}>
        <BrandPill label="积分规则" onPress={changeLayer} />
      </View>
    </BrandBand>
  );
}

const styles = StyleSheet.create({
  band: { height: 144, paddingTop: 12, paddingBottom: 60, flexDirection: 'row', alignItems: 'center', gap: 12 },
  avatar: {
    width: 54,
    height: 54,
    borderRadius: 27,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.card,
  },
  picture: { width: 54, height: 54 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1, fontSize: 17, fontWeight: '600' },
  level: {
    height: 20,
    paddingHorizontal: 8,
    borderRadius: 10,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  levelText: { fontSize: 10, color: '#FFFFFF' },
});
