import { useEffect, useState } from 'react';
import type { Events } from '~/core/events';
import { msg } from '~/core/msg';
import { noop } from '~/core/noop';

type Asked = Events['datePicker:show'];

/** Calls `onAsked` with each `datePicker:show`. Fields that the event lacks keep their last value. */
export function useDateRequest(onAsked: (request: Required<Pick<Asked, 'date' | 'confirm'>> & Asked) => void) {
  const [latest] = useState(() => ({ date: new Date(), confirm: noop }));
  useEffect(() => msg.on('datePicker:show', (request) => onAsked(Object.assign(latest, request))), [latest, onAsked]);
}
