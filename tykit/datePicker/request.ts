import { useEffect, useState } from 'react';
import type { Events } from '~/core/events';
import { msg } from '~/core/msg';
import { noop } from '~/core/noop';

type Asked = Events['datePicker:show'];

/** What the last `datePicker:show` asked for; a field that it did not give keeps its last value. */
export function useDateRequest(onAsked: (asked: Required<Pick<Asked, 'date' | 'confirm'>> & Asked) => void) {
  const [latest] = useState(() => ({ date: new Date(), confirm: noop }));
  useEffect(() => msg.on('datePicker:show', (asked) => onAsked(Object.assign(latest, asked))), [latest, onAsked]);
}
