import { StyleSheet } from 'react-native';
import { theme } from '~/core/theme';
import { Icon, type IconName } from '~/tykit/Icon';
import { LinearGradient } from '~/tykit/LinearGradient';

/** The round icon at the top of a step. */
export const Mark = ({ icon }: { icon: IconName }) => (
  <LinearGradient colors={theme.getLinearColor()} style={styles.mark}>
    <Icon name={icon} size={32} color={theme.getThemeTextColor()} />
  </LinearGradient>
);

const styles = StyleSheet.create({
  mark: {
    width: 64,
    height: 64,
    borderRadius: 32,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
