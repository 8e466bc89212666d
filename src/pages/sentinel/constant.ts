import { pageSlice } from '~/core/state/slice';

export const BASE = 'SentinelMain_';

/** `isReady`: the request for the picture's address has ended. */
export const sentinelMain = pageSlice('sentinelMain', BASE, { isReady: false, imageSrc: '' });
