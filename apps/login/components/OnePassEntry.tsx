import { StyleSheet } from 'react-native';
import { theme } from '~/core/theme';
import { AliOnePassService } from '~/tykit/biz/account/AliOnePassService';
import { loginCallBack } from '~/tykit/biz/account/loginCallBack';
import { useOnePass } from '~/tykit/biz/account/useOnePass';
import { Icon } from '~/tykit/Icon';
import { Tap } from '~/tykit/Tap';

/** Logs in with the number of the phone's SIM card, where phone and mall offer it. */
export function OnePassEntry() {
  if (!useOnePass()) return null;
  const color = theme.getThemeColor();
  return (
    <Tap
      label="一键登录"
      onPress={() => AliOnePassService.startOnePass({ onSuccess: loginCallBack })}
      style={[styles.entry, { borderColor: color }]}
    >
      <Icon name="call" size={24} color={color} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  entry: {
    width: 48,
    height: 48,
    borderRadius: 24,
    borderWidth: 1,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
