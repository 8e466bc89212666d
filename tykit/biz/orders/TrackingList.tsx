import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { TrackingVO } from '~/api/records/trade';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { theme } from '~/core/theme';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Text } from '~/tykit/Text';

/** The tracking records of a parcel, as reported by the carrier. */
export const TrackingList = ({ records, title }: { records: readonly TrackingVO[]; title?: string }) => (
  <View style={styles.card}>
    {title && <Text style={{ marginBottom: look.edge, fontWeight: '500' }}>{title}</Text>}
    {records.map(({ context, time }, at) => (
      <View key={at} style={styles.row}>
        <View style={styles.rail}>
          {at < records.length - 1 && <View style={styles.line} />}
          <View style={[styles.dot, { backgroundColor: theme.getThemeColor() }, at > 0 && { opacity: 0.4 }]} />
        </View>
        <View style={{ flex: 1, gap: 4, paddingBottom: 16 }}>
          <Text style={[styles.text, at > 0 && { color: look.soft }]}>{context}</Text>
          <Text style={styles.time}>{time}</Text>
        </View>
      </View>
    ))}
  </View>
);

interface TrackingProps {
  /** The carrier's answer. */
  answer: ApiResponse<readonly TrackingVO[]>;
  onRetry: () => void;
}

/** The tracking of a parcel, or a retry button if it failed to load. */
export function Tracking({ answer: latest, onRetry }: TrackingProps) {
  const shown = useRef(latest);
  // After a failure keep showing the records that were loaded before.
  if (succeeded(latest) || !succeeded(shown.current)) shown.current = latest;
  const answer = shown.current;
  if (!succeeded(answer)) return <LoadFailed answer={answer} onRetry={onRetry} />;
  if (!answer.context?.length) return <NoTracking />;
  return (
    <View style={styles.box}>
      <TrackingList title="物流详情" records={answer.context} />
    </View>
  );
}

/** Shown if the carrier has no records of the parcel. */
export const NoTracking = () => <TYEmpty emptyImg="truck" desc="暂无相关物流信息" style={{ minHeight: 0 }} />;

const styles = StyleSheet.create({
  box: { margin: look.edge, borderRadius: look.radius, overflow: 'hidden' },
  card: { padding: look.edge, paddingBottom: 0, backgroundColor: look.card },
  row: { flexDirection: 'row', gap: look.gap },
  rail: { width: 8, alignItems: 'center' },
  dot: { width: 8, height: 8, marginTop: 5, borderRadius: 4 },
  line: { position: 'absolute', top: 9, bottom: -9, width: 1, backgroundColor: look.hairline },
  text: { fontSize: 12, lineHeight: 18 },
  time: { fontSize: 10, color: look.soft },
});
