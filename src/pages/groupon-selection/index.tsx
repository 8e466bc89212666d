import { View } from 'react-native';
import { msg } from '~/core/msg';
import { useCates } from '~/tykit/biz/groupon/cates';
import { GrouponBand } from '~/tykit/biz/groupon/GrouponBand';
import { GrouponFooter } from '~/tykit/biz/groupon/GrouponFooter';
import { GrouponList } from '~/tykit/biz/groupon/GrouponList';
import { look } from '~/tykit/look';
import { LineTabs } from '~/tykit/page/LineTabs';
import { useReturn } from '~/tykit/page/onReturn';

const leave = () => msg.emit('router: replace', { routeName: 'Main' });

/** Goods that are bought in groups most often. */
export default function GrouponSelection() {
  const { load, params, tabs } = useCates();
  useReturn(load);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <GrouponBand title="热拼排行" onBack={leave}>
        <LineTabs {...tabs} scrolls isOnTheme />
      </GrouponBand>
      <GrouponList params={params} emptyText="暂无拼团信息哦~" mainInit={() => void load()} />
      <GrouponFooter currTab="热拼排行" />
    </View>
  );
}
