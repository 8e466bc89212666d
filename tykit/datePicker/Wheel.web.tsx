import { formatDay, toDate } from '~/core/util/date';
import type { WheelProps } from './wheelProps';

/** The browser's own field for a day. It keeps its text itself: whoever types a year must not be interrupted. */
export function Wheel({ date, minDate, maxDate, onChange }: WheelProps) {
  return (
    <input
      type="date"
      aria-label="日期"
      defaultValue={formatDay(date)}
      min={minDate && formatDay(minDate)}
      max={maxDate && formatDay(maxDate)}
      onChange={(event) => event.target.value && onChange(toDate(event.target.value))}
      style={{
        margin: '32px auto 48px',
        padding: 12,
        // A browser's field doesn't take over the page's font.
        font: '18px system-ui, "PingFang SC", "Microsoft YaHei", sans-serif',
        border: '1px solid #EBEBEB',
        borderRadius: 8,
      }}
    />
  );
}
