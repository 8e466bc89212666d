import type { InvoiceFile } from '~/api/records/invoices';

/** Links to all files of an invoice. The OFD and PDF files are linked by their paths if `xmlPath` is set, else by URL. */
export const linksTo = (files: readonly InvoiceFile[]): string[] =>
  files
    .flatMap(({ ofdPath, pdfPath, xmlPath, ofdUrl, pdfUrl, xmlUrl }) =>
      xmlPath ? [ofdPath, pdfPath, xmlUrl] : [ofdUrl, pdfUrl, xmlUrl],
    )
    .filter((link): link is string => Boolean(link));

/** The extension, as ".pdf", also if the link ends with a query. */
export const extensionOf = (link: string): string => /\.\w+$/.exec(link.split(/[?#]/)[0] ?? '')?.[0] ?? '';
