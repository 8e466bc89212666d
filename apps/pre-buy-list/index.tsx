import { View } from 'react-native';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { GoodsListSkeleton } from '~/tykit/skeleton/GoodsListSkeleton';
import { AppointmentItem } from './AppointmentItem';

/** The goods for which the buyer has an appointment. */
export default function PreBuyList() {
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="我的预约" />
      <TyListView
        isWishRefresh
        getServerTime
        url="/appointmentsale/appointmentSalePage"
        dataPropsName="context.appointmentRecordPage.content"
        renderLoading={() => <GoodsListSkeleton />}
        renderEmpty={() => <TYEmpty emptyImg="alarm" desc="没有搜到任何商品" isToGoodsList />}
        renderRow={(record) => <AppointmentItem record={record} />}
      />
    </View>
  );
}
