import { parseJson } from '~/core/util/text';

/** The address of the first picture of a list that the server sends as JSON; empty when there is none. */
export const firstPicture = (list?: string): string => parseJson<{ url?: string }[]>(list)?.[0]?.url ?? '';
