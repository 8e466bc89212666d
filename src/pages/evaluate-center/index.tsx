import { useEffect } from 'react';
import { View } from 'react-native';
import { msg } from '~/core/msg';
import type { RouteParams, ScreenProps } from '~/core/routes';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { useVisit } from '~/tykit/page/onReturn';
import { loadCounts } from './counts';
import { lists } from './lists';
import { TabBar } from './TabBar';

export type Kind = NonNullable<RouteParams['EvaluateCenter']['queryType']>;

/** Goods and stores that the buyer can still review, and his reviews. */
export default function EvaluateCenter({ route }: ScreenProps<'EvaluateCenter'>) {
  const { queryType } = route.params;
  const kind = (Number(queryType) in lists ? Number(queryType) : 0) as Kind;
  // The tab is a parameter of the route, so that it is kept when the buyer returns from a review or reloads.
  const choose = (chosen: Kind) => msg.emit('router: setParams', { queryType: chosen });
  useEffect(() => {
    if (queryType === undefined) msg.emit('router: setParams', { queryType: 0 });
  }, [queryType]);
  useVisit(loadCounts);
  const List = lists[kind];
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="评价中心" />
      <TabBar kind={kind} onChange={choose} />
      <List key={kind} />
    </View>
  );
}
