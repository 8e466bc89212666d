import { Component } from 'react';
import type { Events } from '~/core/events';
import { msg } from '~/core/msg';
import { noop } from '~/core/noop';
import { session } from '~/core/session';
import { StoreProvider } from '~/core/state/store';
import { myPvUvStatis } from '~/tykit/biz/statistics/pageViews';
import { Faces } from './components/Faces';
import { LoginModalStore } from './store';

/** Asks for a login above every screen, wherever one is needed. */
class LoginModalRoot extends Component {
  store!: LoginModalStore;
  override state = { needLogin: false };
  #off = noop;

  override componentDidMount() {
    this.#off = msg.on('loginModal:toggleVisible', this.#toggle);
  }
  override componentWillUnmount() {
    this.#off();
  }

  #toggle = ({ visible = true, callBack, needLogin = false }: Events['loginModal:toggleVisible'] = {}) => {
    const isOpen = this.store.state().get('modalVisible');
    // Who must log in still must when something else asks for a login too, or when the modal makes way for a moment.
    if (visible) this.setState({ needLogin: needLogin || (isOpen && this.state.needLogin) });
    // Opened a second time, by a request that also needs a login, it keeps what is typed and what it was opened for.
    if (!visible || !isOpen) {
      void this.store.init(visible);
      // Whoever logs in instead of the customer whose login has ended has wanted none of it.
      const { customerId } = session;
      const goOn = () => (!customerId || customerId === session.customerId) && callBack?.();
      // A page of the page builder can't send a function.
      const next = typeof callBack === 'function' ? goOn : noop;
      this.store.toggleVisible({ visible, callBack: visible ? next : undefined });
    }
    msg.emit('swiper:closeVideo', false);
    myPvUvStatis('Login');
  };

  #close = () => this.store.toggleVisible({ visible: false });

  override render() {
    if (!this.store.state().get('modalVisible')) return null;
    return <Faces needLogin={this.state.needLogin} onClose={this.#close} />;
  }
}

export const LoginModal = StoreProvider(LoginModalStore)(LoginModalRoot);
