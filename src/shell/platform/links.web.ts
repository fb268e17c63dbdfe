const SCHEME = /^\s*([a-z][a-z\d+.-]*):/i;
/** Addresses that would run or draw foreign content with the app's own rights. */
const OWN_RIGHTS = ['javascript', 'data', 'vbscript'];

/** A new page for web addresses; a call, a chat or a mail leaves this one where it is. */
export async function openLink(address: string) {
  const scheme = SCHEME.exec(address)?.[1]?.toLowerCase();
  if (!scheme || OWN_RIGHTS.includes(scheme)) throw new Error(`Could not open URL '${address}'`);
  const link = document.createElement('a');
  link.href = address;
  link.rel = 'noopener noreferrer';
  if (['http', 'https', 'blob'].includes(scheme)) link.target = '_blank';
  link.click();
}

export async function openAppSettings() {
  throw new Error('Browsers open no settings for a page');
}
