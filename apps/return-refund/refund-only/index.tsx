import { Component } from 'react';
import { View } from 'react-native';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { StoreProvider } from '~/core/state/store';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LoadedPart } from '~/tykit/page/useLoaded';
import { FormBody } from '../form/FormBody';
import { ReturnApplyForm } from '../form/ReturnApplyForm';
import { ReturnFormStore } from '../form/store';

/** Applies for a refund of an order that hasn't been delivered: always for everything that is left of it. */
class RefundOnly extends Component<ScreenProps<'RefundFirstStep'>> {
  store!: ReturnFormStore;

  #load = () => this.store.init(this.props.route.params.tid ?? '');

  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="申请退款" />
        <LoadedPart load={this.#load}>
          {() => (
            <FormBody>
              <ReturnApplyForm />
            </FormBody>
          )}
        </LoadedPart>
      </View>
    );
  }
}

export default CacheDecorator()(StoreProvider(ReturnFormStore)(RefundOnly));
