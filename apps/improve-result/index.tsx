import { Component } from 'react';
import { View } from 'react-native';
import { msg } from '~/core/msg';
import { noop } from '~/core/noop';
import { session } from '~/core/session';
import { StoreProvider } from '~/core/state/store';
import { backToLogin } from '~/tykit/biz/account/backToLogin';
import { SubmittedNotice } from '~/tykit/biz/account/ReviewNotice';
import { TYkit } from '~/tykit/biz/TYkit';
import { countSeconds } from '~/tykit/countdown/countSeconds';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { ImproveResultStore } from './store';

/** An enterprise has handed in its information, and goes back to the login. */
class ImproveResult extends Component {
  store!: ImproveResultStore;
  #stop = noop;

  override componentDidMount() {
    // Only a link leads somebody here who has handed in nothing.
    if (!session.accountToken || TYkit.isLoginOrNotOpen()) return msg.emit('router: goToNext', { routeName: 'Main' });
    this.#stop = countSeconds(this.store.state().get('minutes'), (minutes) => {
      this.store.set({ minutes });
      if (minutes) return;
      TYkit.logout();
      backToLogin();
    });
  }
  override componentWillUnmount() {
    this.#stop();
  }

  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.card }}>
        <Header title="账户信息提交" />
        <SubmittedNotice minutes={this.store.state().get('minutes')} />
      </View>
    );
  }
}

export default StoreProvider(ImproveResultStore)(ImproveResult);
