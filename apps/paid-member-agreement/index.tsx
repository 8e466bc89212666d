import { ScrollView } from 'react-native';
import { ask } from '~/api/ask';
import { HtmlView } from '~/tykit/html/HtmlView';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';

/** The agreement for buyers of a membership. */
export default function PaidMemberAgreement() {
  return (
    <LoadedPage title="付费会员协议" load={() => ask('GET /paymember/agreement')}>
      {({ agreement }) => (
        <ScrollView style={{ backgroundColor: look.card }}>
          <HtmlView html={agreement} style={{ margin: look.edge }} />
        </ScrollView>
      )}
    </LoadedPage>
  );
}
