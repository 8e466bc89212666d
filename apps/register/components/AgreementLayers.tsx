import { StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { AgreementPage } from '~/tykit/biz/account/AgreementPage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { RegisterStore } from '../store';

/** The note about the agreement, below the register button. */
export const AgreementNote = ({ name, onPress }: { name: string; onPress: () => void }) => (
  <View style={styles.note}>
    <Text style={{ fontSize: 12, color: look.soft }}>注册即表示您已阅读并同意</Text>
    <Tap label={name} role="link" reach={12} onPress={onPress}>
      <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>{name}</Text>
    </Tap>
  </View>
);

export const RegisterAgreementLayer = Relax<RegisterStore>()(
  ['showAgreement', 'registerContent', 'toggleShowAgreement'],
  ({ relaxProps: { showAgreement, registerContent, toggleShowAgreement } }) =>
    showAgreement && <AgreementPage title="用户注册协议" html={registerContent} onClose={toggleShowAgreement} />,
);

export const EnterpriseAgreementLayer = Relax<RegisterStore>()(
  ['showEnterpriseAgreement', 'registerEnterpriseContent', 'toggleShowEnterpriseAgreement'],
  ({ relaxProps: { showEnterpriseAgreement, registerEnterpriseContent, toggleShowEnterpriseAgreement } }) =>
    showEnterpriseAgreement && (
      <AgreementPage
        title="企业会员注册协议"
        html={registerEnterpriseContent}
        onClose={toggleShowEnterpriseAgreement}
      />
    ),
);

const styles = StyleSheet.create({
  // Centres the text between the button and the next element, whether it has one line or two.
  note: { minHeight: 40, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', alignContent: 'center' },
});
