import { ScrollView } from 'react-native';
import { ask } from '~/api/ask';
import { HtmlView } from '~/tykit/html/HtmlView';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';

/** The mall's description of the distributor levels. */
export default function DistributionRule() {
  return (
    <LoadedPage title="分销员规则介绍" load={() => ask('GET /distribute/setting-invitor')}>
      {({ distributionSettingSimVO }) => (
        <ScrollView style={{ backgroundColor: look.card }} contentContainerStyle={{ padding: look.edge }}>
          <HtmlView html={distributionSettingSimVO?.distributorLevelDesc ?? ''} />
        </ScrollView>
      )}
    </LoadedPage>
  );
}
