import { Component } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { noop } from '~/core/noop';
import { session } from '~/core/session';
import { StoreProvider } from '~/core/state/store';
import { theme } from '~/core/theme';
import { device } from '~/platform/device';
import { FormScroll } from '~/tykit/form/FormScroll';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Agreement, AgreementPages } from './components/Agreements';
import { Footer } from './components/Footer';
import { LoginCard } from './components/LoginCard';
import { OnePassEntry } from './components/OnePassEntry';
import { LoginStore } from './store';

/** The login screen, for users who must log in before they can use the app. */
class Login extends Component {
  store!: LoginStore;
  #off = noop;

  override componentDidMount() {
    this.#off = msg.on('login-page:refresh', this.store.init);
    void this.store.init();
  }
  override componentWillUnmount() {
    this.#off();
  }

  override render() {
    const banner = this.store.state().get('pcMainBanner');
    const [soft, strong] = theme.getLinearColor();
    return (
      <View style={{ flex: 1, backgroundColor: look.card }}>
        <StatusBar
          translucent
          backgroundColor="transparent"
          barStyle={device.isAndroid ? 'light-content' : 'dark-content'}
        />
        <LinearGradient colors={[strong, soft, look.card]} style={styles.banner} />
        {banner ? <TYImage src={banner} resizeMode="cover" style={styles.banner} /> : null}
        <FormScroll contentContainerStyle={styles.content}>
          <LoginCard />
          <View style={styles.agreement}>
            <Agreement />
          </View>
          <OnePassEntry />
          <Footer />
        </FormScroll>
        {!session.needLogin && (
          <Tap label="返回" onPress={() => msg.emit('router: back')} style={styles.back}>
            <Icon name="back" color={theme.getThemeTextColor()} />
          </Tap>
        )}
        <AgreementPages />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  back: {
    position: 'absolute',
    top: device.top,
    left: 4,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  banner: { position: 'absolute', top: 0, width: '100%', aspectRatio: 375 / 398 },
  content: { flexGrow: 1, paddingTop: '48%' },
  agreement: { flexGrow: 1, marginHorizontal: 24, marginTop: look.gap },
});

export default StoreProvider(LoginStore)(Login);
