import { ask } from '~/api/ask';
import type { DeliveryAddressVO } from '~/api/records/customers';
import { submitOnce } from '~/api/submitOnce';
import { tip } from '~/core/msg';
import type { ApiResponse } from '~/core/request/answer';
import { drafts } from '~/tykit/form/drafts';
import { validator } from '~/tykit/form/validator';
import { handBackSaved } from './handBack';
import type { Address } from './kept';

/** Checks the name and phone number of the recipient, and tells the user if one is missing or wrong. */
export const testConsignee = ({ consigneeName, consigneeNumber }: Address): boolean =>
  validator(consigneeName, '收货人', { required: true, minLength: 2, maxLength: 15 }) &&
  validator(consigneeNumber, '手机号码', { required: true, regexType: 'mobile' });

const inWords = ({ consigneeName = '', consigneeNumber = '', deliveryAddress = '', houseNum = '' }: Address) =>
  [consigneeName, consigneeNumber, deliveryAddress, houseNum].join(' ');

/** The key of the draft in which unsaved changes of an address are kept. */
export const addressDraft = ({ deliveryAddressId = 'new' }: Address): string => `address ${deliveryAddressId}`;

/**
 * Saves an address, updates every copy of it, and closes the form by `close`. A new address is created only once, even if
 * the answer is lost.
 */
export function saveAddress(address: Address, close: () => void): Promise<void> {
  const { deliveryAddressId } = address;
  return submitOnce<Address, DeliveryAddressVO[]>({
    what: ['address', deliveryAddressId ?? '', inWords(address)],
    send: (): Promise<ApiResponse<Address>> =>
      deliveryAddressId
        ? ask('PUT /customer/addressInfo', { body: { ...address, deliveryAddressId } })
        : ask('POST /customer/address', { body: address }),
    isHarmless: Boolean(deliveryAddressId),
    lookUp: () => ask('GET /customer/addressList?req'),
    find: (list) => list.find((one) => inWords(one) === inWords(address)),
    place: '收货地址',
    route: { routeName: 'UserReceiveAddress' },
    done: async (saved) => {
      drafts.drop(addressDraft(address));
      tip('保存成功！');
      await handBackSaved({ ...address, ...saved } as DeliveryAddressVO);
      close();
    },
  });
}
