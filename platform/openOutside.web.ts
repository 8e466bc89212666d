/** A script would run with all the rights of the app. Browsers ignore blanks and line breaks in an address. */
const isScript = (address: string): boolean => /^javascript:/i.test(address.replace(/[^!-~]/g, ''));

/**
 * Opens an address outside of the page. WebKit opens no window once a request has been awaited after the tap: then the
 * address replaces the page, and the browser's back button returns to it. False if the address may not be opened.
 */
export async function openOutside(address: string): Promise<boolean> {
  if (isScript(address)) return false;
  // With "noopener" the browser wouldn't tell whether it has opened a window.
  const opened = /^https?:/.test(address) ? window.open(address, '_blank') : null;
  if (opened) opened.opener = null;
  else window.location.assign(address);
  return true;
}
