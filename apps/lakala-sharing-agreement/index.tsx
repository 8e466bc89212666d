import { ScrollView } from 'react-native';
import { ask } from '~/api/ask';
import { HtmlView } from '~/tykit/html/HtmlView';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';

/** The agreement for accounts that receive a share of split payments. */
export default function LakalaSharingAgreement() {
  return (
    <LoadedPage title="分账协议" load={() => ask('GET /ledgeraccount/contract')}>
      {({ ledgerContractVO }) => (
        <ScrollView style={{ backgroundColor: look.card }}>
          <HtmlView html={ledgerContractVO?.content} style={{ margin: look.edge }} />
        </ScrollView>
      )}
    </LoadedPage>
  );
}
