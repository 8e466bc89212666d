import { ask } from '~/api/ask';
import { AgreementText } from '~/tykit/biz/account/AgreementPage';
import { LoadedPage } from '~/tykit/page/LoadedPage';

const load = () => ask('GET /system/baseConfig');

/** The agreement for closing an account. */
export default function CancellationAgreement() {
  return (
    <LoadedPage title="用户注销协议" load={load}>
      {({ cancellationContent }) => <AgreementText html={cancellationContent || '暂无协议'} />}
    </LoadedPage>
  );
}
