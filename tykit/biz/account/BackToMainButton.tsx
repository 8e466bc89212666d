import { StyleSheet } from 'react-native';
import { msg } from '~/core/msg';
import { noop } from '~/core/noop';
import { AccessibilityLabel, Const } from '~/tykit/constants';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** A floating button over every screen that leads to the home page. `showBackMain` switches it on. */
export function BackToMainButton({ onClick = noop }: { onClick?: () => void }) {
  if (!Const.showBackMain) return null;
  const press = () => {
    msg.emit('router: goToNext', { routeName: 'Main' });
    onClick();
  };
  return (
    <Tap label="返回" id={AccessibilityLabel.BACK_TO_MAIN_BUTTON} reach={5} onPress={press} style={styles.button}>
      <Text style={styles.text}>返回</Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    left: 5,
    bottom: 500,
    zIndex: 4_000,
    width: 30,
    height: 30,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  text: { fontSize: 10, color: '#FFFFFF' },
});
