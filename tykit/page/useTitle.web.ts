import { useEffect } from 'react';
import { useIsInFront } from './useIsInFront';

const mall = document.title;

/** Sets the title of the browser's tab and history while the screen is in front. Without one it is the mall's name. */
export function useTitle(title?: string): void {
  const isInFront = useIsInFront();
  useEffect(() => {
    if (!isInFront || !title) return;
    const named = `${title} - ${mall}`;
    document.title = named;
    return () => {
      // The next screen may have set its title before this one is left.
      if (document.title === named) document.title = mall;
    };
  }, [isInFront, title]);
}
