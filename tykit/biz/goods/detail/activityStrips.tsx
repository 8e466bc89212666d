import type { MarketingPluginLabelVO } from '~/api/records/goods';
import type { AppointmentSaleVO, BookingSaleVO, FlashSaleGoodsVO, Time } from '~/api/records/promotions';
import { serverNow } from '~/api/serverClock';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { isBuyStatus, presaleByRecord, timeOf } from '~/tykit/biz/choose/spu/phases';
import { MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { platformConst } from '~/tykit/platformConst';
import { Text } from '~/tykit/Text';
import { isSoldOut } from '../rush';
import { GoodsDetailCountDown } from './GoodsDetailCountDown';
import { SaleStrip } from './SaleStrip';

/** The end of these sales changes how the goods can be bought, so it only matters while the goods' page is in front. */
const PAGE = { timerName: 'GoodsDetail', squareStyle: true, showTimeDays: true };
const TWO_HOURS = 7_200_000;

interface FlashSaleBarProps {
  /** The record of the SKU's sale; absent until it is loaded. Until then `endTime`, from the SKU's label, is used. */
  sale?: FlashSaleGoodsVO;
  endTime?: Time;
  isSnapUp?: boolean;
  onEnd: () => void;
}

/** The strip for a running flash sale or snap-up. */
export function FlashSaleBar({ sale, endTime, isSnapUp, onEnd }: FlashSaleBarProps) {
  const { activityFullTime } = sale ?? {};
  const isOver = sale !== undefined && isSoldOut(sale);
  const until = !isSnapUp && activityFullTime ? timeOf(activityFullTime) + TWO_HOURS : timeOf(sale?.endTime ?? endTime);
  return (
    <SaleStrip
      title={isOver ? '已抢完' : isSnapUp ? '限时抢购' : '限时秒杀'}
      isOver={isOver}
      caption="距离结束还剩"
      countDown={until ? <GoodsDetailCountDown key={until} {...PAGE} until={until} endHandle={onEnd} /> : undefined}
    />
  );
}

const NAMES: Record<number, string> = {
  [MarketingTypeEnum.FlashSale]: '秒杀',
  [MarketingTypeEnum.Groupon]: '成团',
  [MarketingTypeEnum.SnapUp]: '抢购',
};

/** The strip for an activity that has not begun yet. */
export function MarketingPreheatBar({
  preMarketing,
  onStart,
}: {
  preMarketing: MarketingPluginLabelVO;
  onStart: () => void;
}) {
  const { marketingType = -1, pluginPrice, startTime, grouponNum } = preMarketing;
  const isGroup = marketingType === MarketingTypeEnum.Groupon;
  return (
    <SaleStrip
      title={isGroup ? `${grouponNum ?? ''}人团` : '即将开抢'}
      colors={['#FFC531', '#FF8A00']}
      caption={`距离开${isGroup ? '团' : '始'}还剩`}
      countDown={
        <GoodsDetailCountDown key={startTime} squareStyle showTimeDays prehot until={startTime} overHandler={onStart} />
      }
    >
      <Text
        style={{
          paddingHorizontal: 10,
          paddingVertical: 3,
          borderRadius: 12,
          overflow: 'hidden',
          backgroundColor: '#FFFFFF',
          fontSize: 12,
          fontWeight: '600',
          color: platformConst.mainColor,
        }}
      >
        {`${NAMES[marketingType] ?? ''}价 ¥${addZero(pluginPrice)}`}
      </Text>
    </SaleStrip>
  );
}

/** The present texts in the strip of an appointment sale, and the end of its countdown. */
export function appointmentPhase(
  sale: AppointmentSaleVO,
  now: number,
): { status?: string; caption?: string; until?: Time; note?: string } {
  const status = isBuyStatus(sale, now);
  if (status === '预约中') return { status, caption: '距预定结束', until: sale.appointmentEndTime };
  if (status === '抢购中') return { status, caption: '距抢购结束', until: sale.snapUpEndTime };
  return { status, until: sale.snapUpStartTime, note: status && '后开始抢购' };
}

/** The strip for goods that are sold by appointment. */
export function AppointmentSaleBar({ sale, onEnd }: { sale: AppointmentSaleVO; onEnd: () => void }) {
  const now = serverNow();
  const { status, caption, until, note } = appointmentPhase(sale, now);
  const isAhead = timeOf(until) > now;
  return (
    <SaleStrip
      title={status ?? '预约抢购'}
      caption={caption}
      countDown={isAhead && <GoodsDetailCountDown key={String(until)} {...PAGE} until={until} endHandle={onEnd} />}
      note={isAhead ? note : undefined}
    />
  );
}

/** The strip for a presale; empty outside its payment period. */
export function BookingSaleBar({ sale, onEnd }: { sale: BookingSaleVO; onEnd: () => void }) {
  if (!presaleByRecord(sale, serverNow())) return null;
  const until = sale.bookingType === 0 ? sale.bookingEndTime : sale.handSelEndTime;
  const count = sale.bookingSaleGoods?.bookingCount;
  return (
    <SaleStrip
      title="预定中"
      colors={theme.getLinearColor()}
      caption="距预定结束"
      countDown={<GoodsDetailCountDown key={String(until)} {...PAGE} until={until} endHandle={onEnd} />}
      note={count ? `限量发售${count}件 售完为止` : undefined}
    />
  );
}
