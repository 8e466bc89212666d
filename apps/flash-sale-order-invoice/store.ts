import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { CustomerInvoiceVO, InvoiceProjectListVO } from '~/api/records/customers';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { Actor, Store } from '~/core/state/store';
import { withExtras } from '~/core/util/inTime';
import { DETAILS, type OrderInvoiceInfo } from '~/tykit/biz/checkout/choices';
import {
  type Address,
  chooseInvoiceAddress,
  type InvoiceChange,
  readInvoice,
  saveInvoice,
} from '~/tykit/biz/checkout/invoice/kept';
import { validator } from '~/tykit/form/validator';

/** The server's numbers for the kinds of invoices. */
export const NONE = -1;
export const PAPER = 0;
export const VAT = 1;

const COMPANY = '1';
const emptyForm = {
  flag: COMPANY,
  title: '',
  identification: '',
  projectKey: DETAILS.projectId,
  projectName: DETAILS.projectName,
  projectUpdateTime: null,
};

type FlashSaleOrderInvoiceState = {
  supplierId: Id;
  storeId: Id;
  cInvoice: OrderInvoiceInfo;
  VATInvoice: CustomerInvoiceVO;
  /** The store issues VAT invoices to approved customers. */
  configFlag: boolean;
  /** The kinds of invoices that the store offers. */
  tabs: readonly { id: number; name: string }[];
  projects: readonly InvoiceProjectListVO[];
  /** The invoice goes to a separate address. */
  sperator: boolean;
  defaultInvoiceAddr: Address;
  defaultAddr: Address;
  isVirtualGoods: boolean;
};

class FlashSaleOrderInvoiceActor extends Actor<FlashSaleOrderInvoiceState> {
  defaultState(): FlashSaleOrderInvoiceState {
    return {
      supplierId: 0,
      storeId: 0,
      cInvoice: { type: NONE, ...emptyForm },
      VATInvoice: {},
      configFlag: false,
      tabs: [],
      projects: [],
      sperator: false,
      defaultInvoiceAddr: {},
      defaultAddr: {},
      isVirtualGoods: false,
    };
  }
}

export class FlashSaleOrderInvoiceStore extends Store<FlashSaleOrderInvoiceState> {
  #isBegun = false;

  override bindActor() {
    return [new FlashSaleOrderInvoiceActor()];
  }

  /** Starts with the saved choice. When the buyer comes back, the form keeps his entries. */
  load = async (supplierId: Id = 0, isVirtualGoods = false): Promise<ApiResponse> => {
    this.set({ supplierId, isVirtualGoods });
    // First, since the saved choice is needed even if the requests fail.
    await this.#takeChoice();
    const [options, projects] = await withExtras(
      ask('GET /customer/invoiceInfo/:companyInfoId', { companyInfoId: supplierId }),
      ask('GET /account/invoiceProjects/:companyInfoId', { companyInfoId: supplierId }),
    );
    if (!succeeded(options)) return options;
    const { customerInvoiceResponse = {}, flag, configFlag, paperInvoice } = options.context;
    this.set({
      VATInvoice: customerInvoiceResponse,
      configFlag: Boolean(configFlag),
      ...(projects?.context && { projects: projects.context }),
      tabs: [
        { id: NONE, name: '不需要发票' },
        ...(paperInvoice ? [{ id: PAPER, name: '普通发票' }] : []),
        ...(flag && configFlag ? [{ id: VAT, name: '增值税专用发票' }] : []),
      ],
    });
    return options;
  };

  /** Takes over the saved choice at the start, and later only the choice of an address screen. */
  async #takeChoice(): Promise<void> {
    const kept = await readInvoice(this.state().get('supplierId'));
    const isStart = !this.#isBegun;
    this.#isBegun = true;
    if (!kept?.choice || !(isStart || kept.isAnswer)) return;
    const { invoice, storeId, sperator, defaultInvoiceAddr } = kept.choice;
    this.set({
      cInvoice: invoice,
      storeId,
      sperator: sperator || this.state().get('isVirtualGoods'),
      defaultInvoiceAddr: sperator ? defaultInvoiceAddr : {},
      defaultAddr: kept.defaultAddr,
    });
  }

  /** Clears the form when the buyer picks another kind of invoice. */
  initTabActive = (type: number): void => {
    if (type !== this.state().get('cInvoice').type) this.set({ cInvoice: { type, ...emptyForm } });
  };
  fill = (more: Partial<OrderInvoiceInfo>): void =>
    this.set({ cInvoice: { ...this.state().get('cInvoice'), ...more } });
  onSwitchSperator = (sperator: boolean): void => this.set({ sperator });

  #apply: InvoiceChange = (choice, delivery) => {
    const { cInvoice, VATInvoice, sperator, defaultInvoiceAddr } = this.state().toObject();
    const { type, projectKey, projectName } = cInvoice;
    if (type === NONE)
      return { ...choice, sperator: false, defaultInvoiceAddr: {}, invoice: { ...choice.invoice, type } };
    const address = { sperator, defaultInvoiceAddr: sperator ? defaultInvoiceAddr : delivery };
    if (type === PAPER) return { ...choice, ...address, invoice: { ...choice.invoice, ...cInvoice } };
    const invoice = { ...choice.invoice, type, projectKey, projectName, projectUpdateTime: null };
    return { ...choice, ...address, VATInvoice, invoice };
  };

  chooseAddress = (): Promise<void> => {
    const { supplierId, storeId, defaultAddr } = this.state().toObject();
    const hasAddress = Boolean(defaultAddr.deliveryAddressId);
    return chooseInvoiceAddress({ supplierId, storeId, hasAddress }, this.#apply);
  };

  save = async (): Promise<void> => {
    const { supplierId, cInvoice, sperator, defaultInvoiceAddr } = this.state().toObject();
    const { type, flag, title = '', identification = '' } = cInvoice;
    if (type !== NONE && sperator && !defaultInvoiceAddr.deliveryAddressId) return tip('请选择单独的发票收货地址');
    if (type === PAPER && String(flag) === COMPANY) {
      const isValid =
        validator(title.trim(), '发票抬头', { required: true, minLength: 1, maxLength: 100 }) &&
        validator(identification.trim(), '纳税人识别号', { minLength: 15, maxLength: 20, regexType: 'number&letter' });
      if (!isValid) return;
    }
    if (!(await saveInvoice(supplierId, this.#apply))) return;
    msg.emit('flash:order:confirm');
    msg.emit('router: goToNext', { routeName: 'FlashSaleOrderConfirm' });
  };
}
