import { useEffect } from 'react';
import { useIsInFront } from './useIsInFront';

const mall = document.title;

/**
 * Sets the title of the browser's tab, and so of its history entry, while the screen is in front. Screens without a
 * title show the mall's name.
 */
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
