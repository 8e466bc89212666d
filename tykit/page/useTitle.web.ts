import { useEffect } from 'react';
import { useIsInFront } from './useIsInFront';

const mall = document.title;

/** Names the browser's tab and its history after the screen in front; one without a name is the mall's. */
export function useTitle(title?: string): void {
  const isInFront = useIsInFront();
  useEffect(() => {
    if (!isInFront || !title) return;
    const named = `${title} - ${mall}`;
    document.title = named;
    return () => {
      // The next screen may have come before this one has gone.
      if (document.title === named) document.title = mall;
    };
  }, [isInFront, title]);
}
