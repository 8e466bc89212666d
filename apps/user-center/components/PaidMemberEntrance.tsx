import { StyleSheet } from 'react-native';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { UserCenterStore } from '../store';

/** Advertises the paid membership, or shows it to its members. */
export const PaidMemberEntrance = Relax<UserCenterStore>()(['paidMember'], ({ relaxProps: { paidMember } }) => {
  if (!paidMember.openFlag || !paidMember.enable) return null;
  const { hasOpen } = paidMember;
  const background = hasOpen ? paidMember.hasBackground : paidMember.notHasBackground;
  const text = (hasOpen ? paidMember.hasContext : paidMember.notHasContent) ?? '';
  const color = (hasOpen ? paidMember.hasColor : paidMember.notHasColor) || look.ink;
  return (
    <Tap
      label={text || '付费会员'}
      onPress={() => msg.emit('router: goToNext', { routeName: 'PayingMemberCenter' })}
      style={styles.bar}
    >
      {background ? <TYImage src={background} style={StyleSheet.absoluteFill} /> : null}
      <Text numberOfLines={1} style={{ maxWidth: '88%', fontSize: 13, color }}>
        {text}
      </Text>
      <Icon name="next" size={14} color={color} />
    </Tap>
  );
});

const styles = StyleSheet.create({
  bar: {
    height: 48,
    paddingHorizontal: 16,
    borderRadius: look.radius,
    overflow: 'hidden',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: look.card,
  },
});
