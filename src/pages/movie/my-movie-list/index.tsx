import { useState } from 'react';
import { View } from 'react-native';
import { figure } from '~/core/util/format';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LineTabs } from '~/tykit/page/LineTabs';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { MovieCardItem } from './components/MovieCardItem';

const RUNNING = 1;
const ENDED = 3;
const statuses = [RUNNING, ENDED];

/** The buyer's cards for cinema tickets, which a partner sells. */
export default function MyMovieList() {
  const [cardStatus, setStatus] = useState(RUNNING);
  const [{ waitNum, expiredNum }, setCounts] = useState<{ waitNum?: number; expiredNum?: number }>({});
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="影票活动列表" />
      <LineTabs
        tabs={[`进行中(${figure(waitNum)})`, `已结束(${figure(expiredNum)})`]}
        active={statuses.indexOf(cardStatus)}
        onChange={(at) => setStatus(statuses[at] ?? RUNNING)}
      />
      <TyListView
        // Rows are drawn by the tab, so the other tab's cards must not stay while this one loads.
        key={cardStatus}
        url="/movieactivitycustomer/page"
        dataPropsName="context.movieActivityCustomerVOPage.content"
        params={{ cardStatus, accessType: 0 }}
        pageSize={1_000}
        keyProps="movieActivityId"
        isOrder
        onDataReached={({ context }) => context && setCounts(context)}
        renderRow={(card) => <MovieCardItem card={card} isEnded={cardStatus === ENDED} />}
        renderEmpty={() => <TYEmpty emptyImg="film" desc="啊哦，什么影票都没有" />}
      />
    </View>
  );
}
