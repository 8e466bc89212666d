import { Loading } from './Loading';

/** A screen's loading layer: the first child of its root view, over everything that follows. */
export function TYLoadingMask({ isTYLoading }: { isTYLoading?: boolean }) {
  return isTYLoading ? <Loading coverContainerStyle={{ top: 0, width: '100%', height: '100%' }} /> : null;
}
