import { ask } from '~/api/ask';
import { AgreementText } from '~/tykit/biz/account/AgreementPage';
import { LoadedPage } from '~/tykit/page/LoadedPage';

const load = () => ask('GET /privacypolicy/queryPrivacyPolicy/0');

/** The mall's privacy policy. */
export default function PrivacyPolicy() {
  return (
    <LoadedPage title="隐私政策" load={load}>
      {({ privacyPolicy }) => <AgreementText html={privacyPolicy} />}
    </LoadedPage>
  );
}
