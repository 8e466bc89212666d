/*
 * Draws the layer that asks for consent, with the long texts opened on top of it. The message
 * `privacy-policy-modal:visible` carries a flag to the store's `init`, and the root draws nothing
 * until the state says that the layer is shown. The pop-up's links set `showFlag` and
 * `showAgreement` together, which mounts the long text; closing it clears only `showAgreement`, so
 * the pop-up is still there underneath.
 */
import { Component } from 'react';
import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { noop } from '~/core/noop';
import { Relax, StoreProvider } from '~/core/state/store';
import { theme } from '~/core/theme';
import { AgreementPage } from '~/tykit/biz/account/AgreementPage';
import { HtmlView } from '~/tykit/html/HtmlView';
import { look } from '~/tykit/look';
import { Layer } from '~/tykit/modal/Layer';
import { Picture } from '~/tykit/Picture';
import { Spinner } from '~/tykit/page/Loading';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { Explanation } from '../Explanation';
import { PRIVACY_POLICY, PrivacyPolicyStore, REGISTER_AGREEMENT } from './store';

const PrivacyPolicyPopup = Relax<PrivacyPolicyStore>()(
  ['isReadable', 'privacyPolicyPop', 'privacyPolicyId', 'showPrivacyPolicy', 'refuse', 'readAndAgree'],
  ({ relaxProps: { isReadable, privacyPolicyPop, privacyPolicyId, showPrivacyPolicy, refuse, readAndAgree } }) => {
    // `flag` goes into the state as `showFlag` and is later the key into `pages`, so a new link
    // needs a row there too.
    const link = (text: string, flag: number) => (
      <Tap label={text} role="link" reach={10} onPress={() => showPrivacyPolicy(flag)}>
        <Text style={{ color: theme.getThemeColor() }}>{text}</Text>
      </Tap>
    );
    // The id passed on agreeing is the one drawn with the current text, and it is what gets stored
    // as the consent. It is empty while the app's own text is shown. The pale look is not the only
    // guard: `readAndAgree` returns early until `isReadable` is set.
    return (
      <Explanation
        refuse={refuse}
        agree={() => readAndAgree(privacyPolicyId)}
        agreeText="我已阅读并同意"
        isPale={!isReadable}
        links={
          <View style={styles.links}>
            {link('《用户协议》', REGISTER_AGREEMENT)}
            {link('《隐私政策》', PRIVACY_POLICY)}
          </View>
        }
      >
        {isReadable ? (
          <HtmlView html={privacyPolicyPop} />
        ) : (
          <View style={styles.waiting}>
            <Spinner />
          </View>
        )}
      </Explanation>
    );
  },
);

const AgreementView = Relax<PrivacyPolicyStore>()(
  ['showFlag', 'registerContent', 'privacyPolicyContent', 'closeAgreement'],
  ({ relaxProps: { showFlag, registerContent, privacyPolicyContent, closeAgreement } }) => {
    // The numeric constants become the string keys "1" and "2", and the number in `showFlag` is
    // turned into a string the same way on lookup.
    const pages: Record<string, [title: string, text: string]> = {
      [REGISTER_AGREEMENT]: ['会员注册协议', registerContent],
      [PRIVACY_POLICY]: ['隐私政策', privacyPolicyContent],
    };
    // `showFlag` starts at 0, which has no row; the fallback then gives an empty title and text
    // instead of a failed destructuring.
    const [title, text] = pages[showFlag] ?? ['', ''];
    return <AgreementPage title={title} html={text} onClose={closeAgreement} />;
  },
);

/** Asks on the first start, before anything else, to accept the agreement and the privacy policy. */
class PrivacyPolicyRoot extends Component {
  store!: PrivacyPolicyStore;
  /**
   * Ends the subscription made on mounting. Without that call the listener would go on calling
   * `init` on the store after the unmount.
   */
  #off = noop;

  override componentDidMount() {
    this.#off = msg.on(
      'privacy-policy-modal:visible',
      ({ showPrivacyModal }) => void this.store.init(showPrivacyModal),
    );
  }
  override componentWillUnmount() {
    this.#off();
  }
  override render() {
    const state = this.store.state();
    if (!state.get('showPrivacyModal')) return null;
    return (
      <Layer title="温馨提示" style={styles.splash}>
        <Picture of="shop" size={120} />
        <View style={[StyleSheet.absoluteFill, { backgroundColor: 'rgba(0, 0, 0, 0.2)' }]} />
        <PrivacyPolicyPopup />
        {state.get('showAgreement') && <AgreementView />}
      </Layer>
    );
  }
}

export const PrivacyPolicyModal = StoreProvider(PrivacyPolicyStore)(PrivacyPolicyRoot);

const styles = StyleSheet.create({
  splash: { zIndex: 1000, alignItems: 'center', paddingTop: 56, backgroundColor: look.card },
  waiting: { height: 96, alignItems: 'center', justifyContent: 'center' },
  links: { flexDirection: 'row', justifyContent: 'center', gap: 12, paddingTop: 12 },
});
