import { pageSlice } from '~/core/state/slice';

export const BASE = 'SentinelMain_';

/** `isReady`: the picture's address has been asked for. */
export const sentinelMain = pageSlice('sentinelMain', BASE, { isReady: false, imageSrc: '' });
