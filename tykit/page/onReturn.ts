import { NavigationContext } from '@react-navigation/native';
import { type ContextType, useContext, useEffect, useEffectEvent, useRef } from 'react';
import type { InFront } from '~/core/events/router';
import { msg } from '~/core/msg';

/**
 * Calls `run` whenever the screen is in front again: the user comes back to it, or to the app, or has logged in over it.
 * Who listens here brings his screen up to date by himself, and keeps what the user was doing. Gives the function that
 * ends that.
 */
export function onReturn(
  navigation: ContextType<typeof NavigationContext>,
  run: (news: InFront) => unknown,
): () => void {
  return msg.on('router: inFront', (news) => {
    if (navigation && !navigation.isFocused()) return;
    news.isRenewed = true;
    run(news);
  });
}

/** The same for a view. */
export function useReturn(run: (news: InFront) => unknown): void {
  const navigation = useContext(NavigationContext);
  const latest = useRef(run);
  latest.current = run;
  useEffect(() => onReturn(navigation, (news) => latest.current(news)), [navigation]);
}

/** The same, and also when the view opens: for what stands beside a list, which looks after itself. */
export function useVisit(run: () => unknown): void {
  const open = useEffectEvent(() => void run());
  useEffect(() => open(), []);
  useReturn(run);
}

/** The same for a screen whose root is a class. */
export function RenewOnReturn({ run }: { run: (news: InFront) => unknown }) {
  useReturn(run);
  return null;
}
