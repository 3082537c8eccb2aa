import { registerPlugin } from '@capacitor/core';

interface PrinterPlugin {
  printHtml(document: { html: string }): Promise<void>;
}

/** Prints an HTML document: on the phone's receipt printer, or through the browser's print dialog. */
export const Printer = registerPlugin<PrinterPlugin>('Printer', {
  web: () => import('./printerInBrowser.ts'),
});
