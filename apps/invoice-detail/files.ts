import type { InvoiceFile } from '~/api/records/invoices';

/** Links to all files of an invoice. Where there is an XML file's path, the others lie beside it. */
export const linksTo = (files: readonly InvoiceFile[]): string[] =>
  files
    .flatMap(({ ofdPath, pdfPath, xmlPath, ofdUrl, pdfUrl, xmlUrl }) =>
      xmlPath ? [ofdPath, pdfPath, xmlUrl] : [ofdUrl, pdfUrl, xmlUrl],
    )
    .filter((link): link is string => Boolean(link));

/** ".pdf", also where a signature follows. */
export const extensionOf = (link: string): string => /\.\w+$/.exec(link.split(/[?#]/)[0] ?? '')?.[0] ?? '';
