import type { ScreenProps } from '~/core/routes';
import { ProfileText } from '~/tykit/biz/account/ProfileText';

export default function UserInfoNickEdit({ route: { params } }: ScreenProps<'UserInfoNickEdit'>) {
  return <ProfileText field="customerName" label="昵称" value={params?.customerName} limits={[2, 15]} isCut />;
}
