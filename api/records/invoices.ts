import type { Id, MicroServicePage, PageRequest, PageResult } from './common';
import { record, value } from './request';

/** A finished order that an invoice can be asked for. */
export interface PendingInvoiceOrder {
  tradeId: string;
  picList?: string[];
  goodsNumTotal?: number;
  /** The amount that it adds to an invoice, in yuan. */
  totalPrice?: number;
}

/** The files of an issued invoice: paths of private files, and links to public ones. */
export interface InvoiceFile {
  ofdPath?: string;
  pdfPath?: string;
  xmlPath?: string;
  ofdUrl?: string;
  pdfUrl?: string;
  xmlUrl?: string;
}

/** An invoice that the buyer has asked for, for one or several orders. */
export interface InvoiceApplyRecord {
  id: Id;
  applyNo?: string;
  /** 0 being issued, 1 issued, 2 called off, 3 being sent, 4 failed, 5 being reversed, 6 reversed. */
  invoiceState?: number;
  createTime?: string | number;
  invoiceTitle?: string;
  invoiceType?: number | string;
  invoiceAmount?: number;
  /** The orders' numbers, joined by ",". */
  orderNo?: string;
  cancelReason?: string;
  failReason?: string;
  fileList?: InvoiceFile[];
}

interface InvoiceApplication {
  invoiceAmount: number;
  tradeIds: string[];
  invoiceTitle: string;
}

export const invoicesRequests = {
  'POST /trade/pageApplyInvoice': record<MicroServicePage<PendingInvoiceOrder>, PageRequest>('reads'),
  'POST /trade/orderApplyInvoice': value<unknown, InvoiceApplication>(),
  'POST /orderapplyinvoicerecord/page': record<
    { orderApplyInvoiceRecordVOPage?: PageResult<InvoiceApplyRecord> },
    PageRequest
  >('reads'),
  'POST /orderapplyinvoicerecord/canceInvoiceApply': value<unknown, { id: Id; cancelReason: string }>(),
  'GET /orderapplyinvoicerecord/:id': record<{ orderApplyInvoiceRecordVO?: InvoiceApplyRecord }>(),
};
