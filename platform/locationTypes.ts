/** The device's position. */
export interface Position {
  latitude: number;
  longitude: number;
  province?: string;
  city?: string;
  district?: string;
  street?: string;
  /** The whole address as one text. */
  address?: string;
}
