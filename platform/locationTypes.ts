/** Where the device is. */
export interface Position {
  latitude: number;
  longitude: number;
  province?: string;
  city?: string;
  district?: string;
  street?: string;
  /** All of it as one text. */
  address?: string;
}
