/** Base64 of texts in UTF-8; the "url" forms write "-" and "_" where the standard has "+" and "/". */
export class Base64 {
  encode(text: string): string {
    const bytes = new TextEncoder().encode(text.replace(/\r\n/g, '\n'));
    return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
  }

  decode(text: string): string {
    const [digits = ''] = text.replace(/[^A-Za-z0-9+/=]/g, '').split('=');
    const bytes = Uint8Array.from(atob(digits.padEnd(Math.ceil(digits.length / 4) * 4, '=')), (byte) =>
      byte.charCodeAt(0),
    );
    return new TextDecoder().decode(bytes);
  }

  urlEncode(text: string): string {
    return this.encode(text).replace(/\+/g, '-').replace(/\//g, '_');
  }

  urlDecode(text: string): string {
    return this.decode(text.replace(/[+/]/g, '').replace(/-/g, '+').replace(/_/g, '/'));
  }
}
