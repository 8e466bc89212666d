import type { ScreenProps } from '~/core/routes';
import { ProfileText } from '~/tykit/biz/account/ProfileText';

export default function UserInfoAddressEdit({ route: { params } }: ScreenProps<'UserInfoAddressEdit'>) {
  return <ProfileText field="customerAddress" label="详细地址" value={params?.customerAddress} limits={[5, 60]} />;
}
