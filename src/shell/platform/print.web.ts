import { deviceFiles } from './files';

/** Prints the document from a hidden frame, without the page around it. */
export async function printDocument(address: string) {
  // sets the type, because as HTML the document could run scripts with the app's own rights
  const pdf = new Blob([await deviceFiles.read(address)], { type: 'application/pdf' });
  const source = URL.createObjectURL(pdf);
  const frame = document.createElement('iframe');
  frame.style.cssText = 'position: fixed; width: 0; height: 0; border: 0; visibility: hidden';
  const loaded = new Promise((resolve, reject) => {
    frame.onload = resolve;
    frame.onerror = () => reject(new Error('The document could not be shown'));
  });
  frame.src = source;
  document.body.append(frame);
  await loaded;
  frame.contentWindow?.focus();
  frame.contentWindow?.print();
  // Removes the frame late: browsers do not reliably report when the print dialog has closed.
  const tidy = () => {
    frame.remove();
    URL.revokeObjectURL(source);
  };
  window.addEventListener('focus', () => setTimeout(tidy, 60_000), { once: true });
}
