import { Component } from 'react';
import type { Events } from '~/core/events';
import { msg } from '~/core/msg';
import { noop } from '~/core/noop';
import { session } from '~/core/session';
import { StoreProvider } from '~/core/state/store';
import { myPvUvStatis } from '~/tykit/biz/statistics/pageViews';
import { Faces } from './components/Faces';
import { LoginModalStore } from './store';

/** Asks for a login above the current screen. */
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
    // A required login stays required when another request opens the modal, or when it closes for a moment.
    if (visible) this.setState({ needLogin: needLogin || (isOpen && this.state.needLogin) });
    // If the modal is already open, a further request must not clear the entries or replace the `callBack`.
    if (!visible || !isOpen) {
      void this.store.init(visible);
      // After an expired login the `callBack` runs only for the same customer.
      const { customerId } = session;
      const goOn = () => (!customerId || customerId === session.customerId) && callBack?.();
      // Pages of the page builder can't send functions.
      const next = typeof callBack === 'function' ? goOn : noop;
      this.store.toggleVisible({ visible, callBack: visible ? next : undefined });
    }
    msg.emit('swiper:closeVideo', false);
    myPvUvStatis('Login');
  };

  #close = () => {
    this.store.toggleVisible({ visible: false });
    msg.emit('login:declined');
  };

  override render() {
    if (!this.store.state().get('modalVisible')) return null;
    return <Faces needLogin={this.state.needLogin} onClose={this.#close} />;
  }
}

export const LoginModal = StoreProvider(LoginModalStore)(LoginModalRoot);
