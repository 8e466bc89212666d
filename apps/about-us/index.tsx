import { ask } from '~/api/ask';
import { AgreementText } from '~/tykit/biz/account/AgreementPage';
import { LoadedPage } from '~/tykit/page/LoadedPage';

const load = () => ask('GET /mobile-setting/get-about-us');

/** The operator's own description of the mall. */
export default function AboutUs() {
  return (
    <LoadedPage title="关于我们" load={load}>
      {(text) => <AgreementText html={text} />}
    </LoadedPage>
  );
}
