import { ask } from '../../../api/ask';
import type { DeliveryAddressVO } from '../../../api/records/customers';
import { tip } from '../../../core/msg';
import { type ApiResponse, succeeded, tipFailure } from '../../../core/request/answer';
import { Submission } from '../../../core/request/submission';
import { validator } from '../../form/validator';
import { handBackSaved } from './handBack';
import type { Address } from './kept';

/** Whether there is somebody to deliver to; otherwise the user is told what is missing. */
export const testConsignee = ({ consigneeName, consigneeNumber }: Address): boolean =>
  validator(consigneeName, '收货人', { required: true, minLength: 2, maxLength: 15 }) &&
  validator(consigneeNumber, '手机号码', { required: true, regexType: 'mobile' });

/** Saves the address that a screen is for: once, however often that is wished. Then every copy of it is renewed. */
export function savingOnce(): (address: Address) => Promise<void> {
  const saving = new Submission<ApiResponse<Address>>();
  return async (address) => {
    const { deliveryAddressId } = address;
    const answer = await saving.run({
      send: () =>
        deliveryAddressId
          ? ask('PUT /customer/addressInfo', { body: { ...address, deliveryAddressId } })
          : ask('POST /customer/address', { body: address }),
    });
    if (!answer) return;
    if (!succeeded(answer)) return tipFailure(answer);
    tip('保存成功！');
    await handBackSaved({ ...address, ...answer.context } as DeliveryAddressVO);
  };
}
