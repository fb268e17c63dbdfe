const SCHEME = /^\s*([a-z][a-z\d+.-]*):/i;
/** Schemes that could run or show foreign content with the app's own rights. */
const OWN_RIGHTS = ['javascript', 'data', 'vbscript'];

/** Opens web addresses in a new tab. Calls, chats and e-mails open without leaving the page. */
export async function openLink(address: string) {
  const scheme = SCHEME.exec(address)?.[1]?.toLowerCase();
  if (!scheme || OWN_RIGHTS.includes(scheme)) throw new Error(`Could not open URL '${address}'`);
  if (!['http', 'https', 'blob'].includes(scheme)) {
    Object.assign(document.createElement('a'), { href: address }).click();
    return;
  }
  const page = window.open(address, '_blank');
  if (page) page.opener = null;
  // iPhones only open a window right after a touch. If they refuse, the link opens in this tab.
  else window.location.assign(address);
}

export async function openAppSettings() {
  throw new Error('Browsers open no settings for a page');
}
