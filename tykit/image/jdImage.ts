import { config } from '~/core/config';

/** Pictures of the outside source JD have their size in their path. */
const SIZED = `${config.JD_IMAGE_HOST}/n12/`;

export const isJdImage = (address: string): boolean => address.includes(SIZED);

/** The same picture in another size, such as "s380x380_"; any other address stays as it is. */
export const jdImage = (address: string, size: string): string => address.replace(SIZED, SIZED + size);
