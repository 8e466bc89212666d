import { ask } from '~/api/ask';
import { serverNow } from '~/api/serverClock';
import { submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import type { RouteParams } from '~/core/routes';
import { Actor, Store } from '~/core/state/store';
import { formatBy, toDate } from '~/core/util/date';
import { keptShipment, type ShipmentForm } from '~/tykit/biz/returns/shipment';
import { Const } from '~/tykit/constants';
import { validator } from '~/tykit/form/validator';
import { ValidConst } from '~/tykit/form/validConst';

type State = { form: ShipmentForm };

class LogisticsFormActor extends Actor<State> {
  defaultState(): State {
    return { form: { rid: '' } };
  }
}

export class LogisticsInputStore extends Store<State> {
  override bindActor() {
    return [new LogisticsFormActor()];
  }

  /** Begins with today, or with what was filled in before a carrier was chosen for the same return. */
  init = async (rid: string): Promise<void> => {
    const kept = await keptShipment.read();
    await keptShipment.forget();
    const form = kept?.rid === rid ? kept : { rid };
    const time = form.time === undefined ? serverNow() : toDate(form.time).getTime();
    this.set({ form: { ...form, time, formatTime: formatBy(time, Const.DATE_FORMAT) } });
  };

  changeForm = (change: Partial<ShipmentForm>): void => this.set({ form: { ...this.state().get('form'), ...change } });

  chooseCompany = async (params: RouteParams['LogisticsSelect']): Promise<void> => {
    await keptShipment.keep(this.state().get('form'));
    msg.emit('router: goToNext', { routeName: 'LogisticsSelect', ...params });
  };

  /** Tells the mall how the goods come back. */
  save = async (): Promise<void> => {
    const { rid, expressName, expressCode = '', logisticsNo, time = 0 } = this.state().get('form');
    const required = { required: true };
    if (!validator(expressName, '物流公司', required) || !validator(logisticsNo, '物流单号', required)) return;
    if (!validator(time, '发货时间', required)) return;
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
        await keptShipment.forget();
        msg.emit('router: refreshRoutes', { routeNames: ['RefundList', 'ReturnDetail'] });
        msg.emit('router: back');
      },
    });
  };
}
