const SCHEME = /^\s*([a-z][a-z\d+.-]*):/i;
/** Addresses that would run or draw foreign content with the app's own rights. */
const OWN_RIGHTS = ['javascript', 'data', 'vbscript'];

/** A new page for web addresses; a call, a chat or a mail leaves this one where it is. */
export async function openLink(address: string) {
  const scheme = SCHEME.exec(address)?.[1]?.toLowerCase();
  if (!scheme || OWN_RIGHTS.includes(scheme)) throw new Error(`Could not open URL '${address}'`);
  if (!['http', 'https', 'blob'].includes(scheme)) {
    Object.assign(document.createElement('a'), { href: address }).click();
    return;
  }
  const page = window.open(address, '_blank');
  if (page) page.opener = null;
  // iPhones open a window only right after a touch: once the store has answered, this one must do.
  else window.location.assign(address);
}

export async function openAppSettings() {
  throw new Error('Browsers open no settings for a page');
}
