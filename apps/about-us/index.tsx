import { useCallback, useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { ask } from '~/api/ask';
import { succeeded } from '~/core/request/answer';
import { HtmlView } from '~/tykit/html/HtmlView';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';

/** Who runs the mall, in the operator's own words. */
export default function AboutUs() {
  const [text, setText] = useState<string | undefined>('');
  const load = useCallback(async () => {
    const answer = await ask('GET /mobile-setting/get-about-us');
    setText(succeeded(answer) ? (answer.context ?? '') : undefined);
  }, []);
  useEffect(() => void load(), [load]);
  return (
    <View style={{ flex: 1, backgroundColor: look.card }}>
      <Header title="关于我们" />
      {text === undefined ? (
        <LoadFailed onRetry={() => void load()} />
      ) : (
        <ScrollView>
          <HtmlView html={text} style={{ margin: look.edge }} />
        </ScrollView>
      )}
    </View>
  );
}
