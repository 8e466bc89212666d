import { View } from 'react-native';
import { ask } from '~/api/ask';
import { serverNow } from '~/api/serverClock';
import { submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { formatBy, toDate } from '~/core/util/date';
import type { ShipmentForm } from '~/tykit/biz/returns/shipment';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { Const } from '~/tykit/constants';
import { FormInput } from '~/tykit/form/FormInput';
import { FormScroll } from '~/tykit/form/FormScroll';
import { FormSelect } from '~/tykit/form/FormSelect';
import { Rows } from '~/tykit/form/Rows';
import { useKeptForm } from '~/tykit/form/useKeptForm';
import { validator } from '~/tykit/form/validator';
import { ValidConst } from '~/tykit/form/validConst';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { useWayOn } from '~/tykit/page/onReturn';

/** The form for the shipment of returned goods. */
export default function LogisticsInput({ route }: ScreenProps<'LogisticsInput'>) {
  const { rid = '', storeId, sellPlatformType } = route.params;
  const { form, change, forget } = useKeptForm<ShipmentForm>(cache.LOGISTICS_INFO, 'rid', () => ({
    rid,
    time: serverNow(),
  }));
  const { expressName, expressCode = '', logisticsNo, time } = form;

  const chooseCompany = async () => {
    await change({});
    msg.emit('router: goToNext', { routeName: 'LogisticsSelect', storeId, sellPlatformType });
  };
  const chooseDay = () =>
    msg.emit('datePicker:show', {
      date: toDate(time),
      minDate: toDate('1900-01-01'),
      maxDate: toDate(serverNow()),
      confirm: (date) => void change({ time: date.getTime() }),
    });
  const goBack = useWayOn(() => msg.emit('router: back'));
  /** Reports the shipment to the mall. */
  const save = async () => {
    const required = { required: true };
    if (!validator(expressName, '物流公司', required) || !validator(logisticsNo, '物流单号', required)) return;
    if (!ValidConst.logisticsNo.test(logisticsNo ?? '')) return tip('请输入正确的物流单号！');
    const createTime = formatBy(time, Const.SECONDS_FORMAT);
    const body = { code: expressCode, company: expressName, no: logisticsNo, createTime };
    await submitOnce({
      what: ['return shipment', rid],
      send: () => ask('POST /return/deliver/:rid', { rid, body }),
      lookUp: () => ask('GET /return/returnLogistics/:rid', { rid }),
      find: ({ no }) => Boolean(no),
      place: '退单详情',
      route: { routeName: 'ReturnDetail', rid },
      done: async () => {
        tip('添加成功');
        await forget();
        msg.emit('router: refreshRoutes', { routeNames: ['RefundList', 'ReturnDetail'] });
        goBack();
      },
    });
  };

  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="填写物流信息" />
      <FormScroll>
        <Rows>
          <FormSelect
            label="物流公司"
            placeholder="请选择物流公司"
            selected={{ value: expressName }}
            onPress={() => void chooseCompany()}
          />
          <FormInput
            label="物流单号"
            placeholder="点此输入物流单号"
            maxLength={50}
            autoFocus={session.keyBoardShow}
            defaultValue={logisticsNo}
            onChange={(text) => void change({ logisticsNo: text })}
            rightTextInputStyle={{ textAlign: 'right' }}
          />
          <FormSelect
            label="发货时间"
            placeholder="请选择发货时间"
            selected={{ value: formatBy(time, Const.DATE_FORMAT) }}
            onPress={chooseDay}
          />
        </Rows>
      </FormScroll>
      <SubmitBar text="确定" onClick={save} />
    </View>
  );
}
