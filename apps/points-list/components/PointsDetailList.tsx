import { StyleSheet, View } from 'react-native';
import type { CustomerPointsDetailVO } from '~/api/records/membership';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { formatDate } from '~/core/util/date';
import { parseJson } from '~/core/util/text';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Text } from '~/tykit/Text';
import { describe } from '../serviceTypes';
import type { PointsListStore } from '../store';

/** The customer's points history, newest first. */
export const PointsDetailList = Relax<PointsListStore>()(
  ['isSkeletonShow', 'init'],
  ({ relaxProps: { isSkeletonShow, init } }) => (
    <TyListView
      url="/customer/points/page"
      dataPropsName="context.customerPointsDetailVOPage.content"
      mainInit={() => void init()}
      loadingStatus={isSkeletonShow}
      renderRow={(detail) => <Movement {...detail} />}
      renderEmpty={() => <TYEmpty desc="没有任何记录哦～" />}
    />
  ),
);

function Movement({ serviceType, type, points = 0, opTime, content }: CustomerPointsDetailVO) {
  const { title, reference } = describe(serviceType, parseJson(content));
  const gain = type === 1;
  return (
    <View style={styles.row}>
      <View style={{ flex: 1, gap: 4 }}>
        <Text numberOfLines={1}>{title}</Text>
        {reference && <Text style={styles.note}>{reference}</Text>}
        <Text style={styles.note}>{opTime && formatDate(opTime)}</Text>
      </View>
      <Text style={[styles.points, { color: gain ? theme.getThemeColor() : 'rgba(0, 0, 0, 0.8)' }]}>
        {`${gain ? ' + ' : ' - '}${points}`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: 12,
    backgroundColor: look.card,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: look.hairline,
  },
  note: { fontSize: 12, color: look.soft },
  points: { fontSize: 16, fontWeight: '500' },
});
