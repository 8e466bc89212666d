import { useCallback, useEffect, useRef, useState } from 'react';
import { parseJson } from '~/core/util/text';
import { type LinkRecord, link } from './link';
import { fetchModal, type Showing, setModalShow } from './popups';

type Id = Showing['nextPopupId'];

/**
 * The pop-up adverts of a page, one at a time. Spread the result onto `PopupModal`; `restart` starts again with the
 * first advert.
 */
export function usePopups(page: string) {
  const [popup, setPopup] = useState<Partial<Showing>>({});
  const walks = useRef(0);

  /** Shows the first pop-up that is due, starting with the given one. */
  const showFrom = useCallback(
    async (first?: Id) => {
      walks.current += 1;
      const walk = walks.current;
      const popups = await fetchModal(page).catch(() => undefined);
      let showing: Partial<Showing> = { nextPopupId: first || popups?.[0]?.popupId };
      while (!showing.showFlag && showing.nextPopupId) {
        showing = await setModalShow(popups, page, showing.nextPopupId);
        // The user has left the page, or the adverts have been restarted.
        if (walk !== walks.current) return;
      }
      setPopup(showing);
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
    isModalFlag: Boolean(popup.showFlag),
    imgUrl: popup.imgUrl,
    nextPopupId: popup.nextPopupId,
    link: () => link(parseJson<LinkRecord>(popup.jumpPage)),
    handleClose: (next?: Id) => {
      setPopup({});
      if (next) void showFrom(next);
    },
  };
}
