import { useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { RuleText } from '~/tykit/biz/prizes/RuleText';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';

/** The rules of the draw from which the buyer came. */
export default function PrizeDrawRule() {
  const [rules, setRules] = useState<string>();
  useEffect(() => {
    const read = async () => setRules((await storage.get(cache.PRIZE_DRAW_RULE)) ?? '');
    void read();
  }, []);
  return (
    <View style={{ flex: 1, backgroundColor: look.card }}>
      <Header title="活动规则" />
      <ScrollView contentContainerStyle={{ padding: look.edge }}>
        {rules !== undefined && <RuleText html={rules} />}
      </ScrollView>
    </View>
  );
}
