import { useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { ask } from '~/api/ask';
import type { GrouponSettingPageResponse } from '~/api/records/promotions';
import { msg } from '~/core/msg';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { GrouponFooter } from '~/tykit/biz/groupon/GrouponFooter';
import { HtmlView } from '~/tykit/html/HtmlView';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';

const CSS = 'img{max-width:100%;padding:0;margin:0;border:0}p,ul,ol,li{padding:0 3px;margin:0}';

/** How buying in groups works. */
export default function GrouponRule() {
  const [answer, setAnswer] = useState<ApiResponse<GrouponSettingPageResponse>>();
  const load = () => {
    setAnswer(undefined);
    void ask('GET /groupon/setting/info').then(setAnswer);
  };
  useEffect(load, []);
  return (
    <View style={{ flex: 1, backgroundColor: look.card }}>
      <Header title="玩法介绍" onLeftMenuPress={() => msg.emit('router: replace', { routeName: 'Main' })} />
      <View style={{ flex: 1 }}>
        {!answer ? (
          <Loading />
        ) : succeeded(answer) ? (
          <ScrollView>
            <HtmlView html={answer.context.grouponSettingVO?.rule} css={CSS} style={{ margin: look.edge }} />
          </ScrollView>
        ) : (
          <LoadFailed onRetry={load} />
        )}
      </View>
      <GrouponFooter currTab="玩法介绍" />
    </View>
  );
}
