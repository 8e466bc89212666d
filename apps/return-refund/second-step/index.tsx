import { Component } from 'react';
import { View } from 'react-native';
import type { ReturnApplyLine } from '~/api/records/returns';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import { Relax, StoreProvider } from '~/core/state/store';
import { SkuRow } from '~/tykit/biz/orders/SkuRow';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LoadedPart } from '~/tykit/page/useLoaded';
import { BoxHead } from '../components/BoxHead';
import { card } from '../components/card';
import { Extras } from '../components/Extras';
import type { Application } from '../form/application';
import { FormBody } from '../form/FormBody';
import { ReturnApplyForm } from '../form/ReturnApplyForm';
import { ReturnFormStore } from '../form/store';
import { pieceText } from '../rules/lines';
import { extrasNote } from '../rules/offer';

/** The second step of a return: the form for the chosen goods. */
class SecondStep extends Component {
  store!: ReturnFormStore;

  override render() {
    const isRefund = this.store.state().get('application')?.returnType === 'REFUND';
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title={isRefund ? '仅退款' : '退货退款'} />
        <LoadedPart load={this.store.initApplyPage}>
          {() => (
            <FormBody showsPictures>
              <Goods />
              <ReturnApplyForm />
            </FormBody>
          )}
        </LoadedPart>
      </View>
    );
  }
}

const countOf = ({ isPeriodic }: Application, { buyCycleNum = 0, num }: ReturnApplyLine) =>
  isPeriodic ? `期数x${buyCycleNum}, 每期x${num}` : `×${num}`;

const Goods = Relax<ReturnFormStore>()(['application'], ({ relaxProps: { application } }) => {
  if (!application) return null;
  const { lines, gifts, preferential, returnType } = application;
  return (
    <View style={card}>
      <BoxHead title={returnType === 'REFUND' ? '退款商品' : '退货商品'} note={extrasNote(gifts, preferential)} />
      {lines.map((line) => (
        <SkuRow key={line.skuId} item={line} price={pieceText(line)} count={countOf(application, line)} />
      ))}
      <Extras gifts={gifts} preferential={preferential} />
    </View>
  );
});

export default CacheDecorator()(StoreProvider(ReturnFormStore)(SecondStep));
