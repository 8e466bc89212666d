import { formatDay, toDate } from '~/core/util/date';
import type { WheelProps } from './wheelProps';

/** The browser's own date field. It is uncontrolled: a new value while the user types a year would interrupt him. */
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
        // Browsers don't let date fields inherit the page's font.
        font: '18px system-ui, "PingFang SC", "Microsoft YaHei", sans-serif',
        border: '1px solid #EBEBEB',
        borderRadius: 8,
      }}
    />
  );
}
