import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { div } from '~/core/util/decimal';
import { KitButton } from '~/tykit/buttons/KitButton';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { DetailCard } from './DetailRow';

/** "1.2万+"; up to 10,000 the plain number. */
export const reviewCount = (count = 0): string =>
  count > 10_000 ? `${(Math.round(div(count, 1_000)) / 10).toFixed(1)}万+` : String(count);

interface GoodsDetailEvaluationProps {
  goodsId: string;
  count?: number;
  /** The share of positive reviews, in per cent. */
  praise?: number;
  /** The address of the page with the reviews of an outside source. */
  outsideUrl?: string;
  /** The first reviews. */
  children?: ReactNode;
}

/** A summary of the reviews. A tap opens all of them. */
export function GoodsDetailEvaluation({
  goodsId,
  count = 0,
  praise,
  outsideUrl,
  children,
}: GoodsDetailEvaluationProps) {
  const openAll = () => msg.emit('router: goToNext', { routeName: 'GoodsDetailEvaluationList', goods: goodsId });
  const openOutside = (url: string) =>
    msg.emit('router: goToNext', { routeName: 'CustomLink', title: '评价列表', url });
  const accent = theme.getThemeColor();
  return (
    <DetailCard>
      {outsideUrl ? (
        <View role="tablist" style={styles.tabs}>
          <Tap
            label="商城评价"
            role="tab"
            selected
            onPress={openAll}
            style={[styles.tab, { borderBottomColor: accent }]}
          >
            <Text style={{ color: accent }}>商城评价</Text>
          </Tap>
          <Tap label="京东评价" role="tab" onPress={() => openOutside(outsideUrl)} style={styles.tab}>
            <Text>京东评价</Text>
          </Tap>
        </View>
      ) : null}
      <Tap label="评价" onPress={openAll} style={styles.head}>
        <Text style={{ flex: 1, fontWeight: '500' }}>{`评价 ${count ? reviewCount(count) : ''}`}</Text>
        <Text style={styles.note}>{count ? `好评率${praise || 100}%` : '暂无评论'}</Text>
        {count > 0 && <Icon name="next" size={16} color={look.soft} />}
      </Tap>
      {count > 0 && children ? (
        <>
          {children}
          <View style={styles.foot}>
            <KitButton size="small" type="greyLine" onPress={openAll}>
              查看全部评价
            </KitButton>
          </View>
        </>
      ) : null}
    </DetailCard>
  );
}

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', gap: 24 },
  tab: { height: 40, justifyContent: 'center', borderBottomWidth: 2, borderBottomColor: 'transparent' },
  head: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 2 },
  note: { fontSize: 12, color: look.soft },
  foot: { alignItems: 'center', paddingBottom: 12 },
});
