import { NavigationContext } from '@react-navigation/native';
import { type ContextType, useContext, useEffect, useEffectEvent, useRef } from 'react';
import type { InFront } from '~/core/events/router';
import { msg } from '~/core/msg';

/**
 * Calls `run` whenever the screen is in front again: the user returns to it or to the app, or has logged in over it. A
 * screen that listens here renews itself, so it isn't restarted and keeps what the user was doing. Returns the function
 * that stops it.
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

/** `onReturn` as a hook. */
export function useReturn(run: (news: InFront) => unknown): void {
  const navigation = useContext(NavigationContext);
  const latest = useRef(run);
  latest.current = run;
  useEffect(() => onReturn(navigation, (news) => latest.current(news)), [navigation]);
}

/** Runs when the view mounts and at each return. For data beside a list; lists renew themselves. */
export function useVisit(run: () => unknown): void {
  const open = useEffectEvent(() => void run());
  useEffect(() => open(), []);
  useReturn(run);
}

/**
 * Gives the function that leads on from a form once it has been sent. If the user has left the form meanwhile, `lead`
 * takes effect when he comes back to it.
 */
export function useWayOn(lead: () => void): () => void {
  const navigation = useContext(NavigationContext);
  const isSent = useRef(false);
  const goOn = useEffectEvent(() => {
    if (isSent.current && (!navigation || navigation.isFocused())) lead();
  });
  // Not `useReturn`: a form doesn't renew itself by this, so it still starts again for another customer.
  useEffect(() => msg.on('router: inFront', () => goOn()), []);
  return () => {
    isSent.current = true;
    lead();
  };
}

/** `useReturn` for screens whose root is a class. */
export function RenewOnReturn({ run }: { run: (news: InFront) => unknown }) {
  useReturn(run);
  return null;
}
