import { ScrollView, View } from 'react-native';
import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { GrouponFooter } from '~/tykit/biz/groupon/GrouponFooter';
import { HtmlView } from '~/tykit/html/HtmlView';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LoadedPart } from '~/tykit/page/useLoaded';

const CSS = 'img{max-width:100%;padding:0;margin:0;border:0}p,ul,ol,li{padding:0 3px;margin:0}';

/** How buying in groups works. */
export default function GrouponRule() {
  return (
    <View style={{ flex: 1, backgroundColor: look.card }}>
      <Header title="玩法介绍" onLeftMenuPress={() => msg.emit('router: replace', { routeName: 'Main' })} />
      <View style={{ flex: 1 }}>
        <LoadedPart load={() => ask('GET /groupon/setting/info')}>
          {({ grouponSettingVO }) => (
            <ScrollView>
              <HtmlView html={grouponSettingVO?.rule} css={CSS} style={{ margin: look.edge }} />
            </ScrollView>
          )}
        </LoadedPart>
      </View>
      <GrouponFooter currTab="玩法介绍" />
    </View>
  );
}
