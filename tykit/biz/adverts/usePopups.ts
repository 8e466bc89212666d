import { useCallback, useEffect, useRef, useState } from 'react';
import { parseJson } from '~/core/util/text';
import { type LinkRecord, link } from './link';
import { fetchModal, type Showing, setModalShow } from './popups';

type Id = Showing['nextPopupId'];

/**
 * A page's pop-up adverts, one at a time. What it gives is spread onto `PopupModal`; `restart` begins with the first
 * one again.
 */
export function usePopups(page: string) {
  const [shown, setShown] = useState<Partial<Showing>>({});
  const walks = useRef(0);

  /** Shows the first pop-up that is due, from this one on. */
  const showFrom = useCallback(
    async (first?: Id) => {
      walks.current += 1;
      const walk = walks.current;
      const popups = await fetchModal(page).catch(() => undefined);
      let showing: Partial<Showing> = { nextPopupId: first || popups?.[0]?.popupId };
      while (!showing.showFlag && showing.nextPopupId) {
        showing = await setModalShow(popups, page, showing.nextPopupId);
        // The page has been left, or has begun anew.
        if (walk !== walks.current) return;
      }
      setShown(showing);
    },
    [page],
  );

  useEffect(() => {
    void showFrom();
    return () => {
      walks.current += 1;
    };
  }, [showFrom]);

  return {
    restart: () => void showFrom(),
    isModalFlag: Boolean(shown.showFlag),
    imgUrl: shown.imgUrl,
    nextPopupId: shown.nextPopupId,
    link: () => link(parseJson<LinkRecord>(shown.jumpPage)),
    handleClose: (next?: Id) => {
      setShown({});
      if (next) void showFrom(next);
    },
  };
}
