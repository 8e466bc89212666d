/** Pictures of the outside goods source JD: their size is part of their path. */
const SIZED = `${process.env.EXPO_PUBLIC_JD_IMAGE_HOST || '360buyimg.com'}/n12/`;

export const isJdImage = (address: string): boolean => address.includes(SIZED);

/** The same picture in another size, such as "s380x380_"; any other address stays as it is. */
export const jdImage = (address: string, size: string): string => address.replace(SIZED, SIZED + size);
