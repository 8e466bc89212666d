/** A script would run with all that the app may do. Browsers pass over blanks and line ends in an address. */
const isScript = (address: string): boolean => /^javascript:/i.test(address.replace(/[^!-~]/g, ''));

/**
 * Opens an address outside of the page. WebKit opens no window any more once a request was awaited after the tap: there
 * the address takes the page's place, and the way back leads to it again. False when it is none to open.
 */
export async function openOutside(address: string): Promise<boolean> {
  if (isScript(address)) return false;
  // With "noopener" a browser doesn't say whether there is a window.
  const opened = /^https?:/.test(address) ? window.open(address, '_blank') : null;
  if (opened) opened.opener = null;
  else window.location.assign(address);
  return true;
}
