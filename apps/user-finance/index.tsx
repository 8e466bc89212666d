import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { ask } from '~/api/ask';
import type { Destination } from '~/core/events/router';
import { msg } from '~/core/msg';
import { FormSelect } from '~/tykit/form/FormSelect';
import { Rows } from '~/tykit/form/Rows';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';

const open = (destination: Destination) => () => msg.emit('router: goToNext', destination);

/** A company's financial settings. The e-mail addresses are only for payments by the enterprise UnionPay. */
export default function UserFinance() {
  const [showsEmails, setShowsEmails] = useState(false);
  useEffect(() => {
    void ask('GET /pay/queryUnionB2bConfig').then(({ context }) => setShowsEmails(context?.payGateway?.isOpen === 1));
  }, []);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="财务信息" />
      <Rows>
        <FormSelect label="发票管理" onPress={open({ routeName: 'InvoiceList' })} />
        <FormSelect label="银行账户" onPress={open({ routeName: 'UserAccount' })} />
        {showsEmails && <FormSelect label="财务邮箱" onPress={open({ routeName: 'UserEmail' })} />}
      </Rows>
    </View>
  );
}
