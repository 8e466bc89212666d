import { Component } from 'react';
import { View } from 'react-native';
import { serverNow } from '~/api/serverClock';
import { msg } from '~/core/msg';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { RouteParams, ScreenProps } from '~/core/routes';
import { session } from '~/core/session';
import { Relax, StoreProvider } from '~/core/state/store';
import { formatBy, toDate } from '~/core/util/date';
import { SubmitBar } from '~/tykit/biz/account/SubmitBar';
import { Const } from '~/tykit/constants';
import { FormInput } from '~/tykit/form/FormInput';
import { FormScroll } from '~/tykit/form/FormScroll';
import { FormSelect } from '~/tykit/form/FormSelect';
import { Rows } from '~/tykit/form/Rows';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LogisticsInputStore } from './store';

/** How the buyer sends goods back. */
class LogisticsInput extends Component<ScreenProps<'LogisticsInput'>> {
  store!: LogisticsInputStore;

  override componentDidMount() {
    return this.store.init(this.props.route.params.rid ?? '');
  }

  override render() {
    const { storeId, sellPlatformType } = this.props.route.params;
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="填写物流信息" />
        <FormScroll>
          <LogisticsForm storeId={storeId} sellPlatformType={sellPlatformType} />
        </FormScroll>
        <SubmitBar text="确定" onClick={this.store.save} />
      </View>
    );
  }
}

const LogisticsForm = Relax<LogisticsInputStore, RouteParams['LogisticsSelect']>()(
  ['form', 'changeForm', 'chooseCompany'],
  ({ storeId, sellPlatformType, relaxProps: { form, changeForm, chooseCompany } }) => {
    const { expressName, logisticsNo, time, formatTime } = form;
    const chooseDay = () =>
      msg.emit('datePicker:show', {
        date: time === undefined ? new Date(serverNow()) : toDate(time),
        minDate: new Date(1900, 0, 1),
        maxDate: new Date(serverNow()),
        confirm: (date) => changeForm({ time: date.getTime(), formatTime: formatBy(date, Const.DATE_FORMAT) }),
      });
    return (
      <Rows>
        <FormSelect
          label="物流公司"
          placeholder="请选择物流公司"
          selected={{ value: expressName }}
          onPress={() => void chooseCompany({ storeId, sellPlatformType })}
        />
        <FormInput
          label="物流单号"
          placeholder="点此输入物流单号"
          maxLength={50}
          autoFocus={session.keyBoardShow}
          defaultValue={logisticsNo}
          onChange={(text) => changeForm({ logisticsNo: text })}
          rightTextInputStyle={{ textAlign: 'right' }}
        />
        <FormSelect
          label="发货时间"
          placeholder="请选择发货时间"
          selected={{ value: formatTime }}
          onPress={chooseDay}
        />
      </Rows>
    );
  },
);

export default CacheDecorator()(StoreProvider(LogisticsInputStore)(LogisticsInput));
