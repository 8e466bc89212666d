import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { InvoiceProjectListVO } from '~/api/records/customers';
import { msg, tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { Actor, Store } from '~/core/state/store';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import {
  type Address,
  chooseInvoiceAddress,
  type InvoiceChange,
  type KeptInvoice,
  readInvoice,
  saveInvoice,
} from '~/tykit/biz/checkout/invoice/kept';
import { type InvoiceKind, MOST_TITLES, type TitleKind, type Titles, titlesOf } from '~/tykit/biz/invoice/titles';
import { type InvoiceForm, isPossible, sentTo, startForm, withInvoice, withoutInvoice } from './rules';

const NO_TITLE = '请先至设置-财务-发票管理内添加发票抬头';

type OrderInvoiceState = InvoiceForm & {
  phase: 'loading' | 'failed' | 'ready';
  supplierId: Id;
  storeId: Id;
  /** What the store writes on its invoices. */
  commonProjects: readonly InvoiceProjectListVO[];
  saveCustomerInvoiceForm: Titles;
  isVirtualGoods: boolean;
  /** The invoice goes to an address of its own. */
  sperator: boolean;
  defaultInvoiceAddr: Address;
  /** The order's own address. */
  defaultAddr: Address;
  isChoosingTitle: boolean;
};

class OrderInvoiceActor extends Actor<OrderInvoiceState> {
  defaultState(): OrderInvoiceState {
    return {
      phase: 'loading',
      supplierId: 0,
      storeId: 0,
      commonProjects: [],
      saveCustomerInvoiceForm: titlesOf([]),
      isVirtualGoods: false,
      sperator: false,
      defaultInvoiceAddr: {},
      defaultAddr: {},
      isChoosingTitle: false,
      invoiceType: 'invoice_common',
      invoiceCommonType: 'invoice_common_person',
      invoice_checked: '',
      commonCheckProjectId: '',
    };
  }
}

export class OrderInvoiceStore extends Store<OrderInvoiceState> {
  override bindActor() {
    return [new OrderInvoiceActor()];
  }

  init = async (supplierId: Id = 0, isVirtualGoods = false): Promise<void> => {
    this.set({ phase: 'loading', supplierId, isVirtualGoods });
    await storage.remove(cache.UPDATE_INVOICE_INFO_ID);
    const [projects, titles] = await Promise.all([
      ask('GET /account/invoiceProjects/:companyInfoId', { companyInfoId: supplierId }),
      ask('GET /customer/invoice'),
    ]);
    const failed = [projects, titles].find((answer) => !succeeded(answer));
    if (failed) tipFailure(failed);
    if (!succeeded(projects) || !succeeded(titles)) return this.set({ phase: 'failed' });
    const saveCustomerInvoiceForm = titlesOf(titles.context.customerInvoiceVOList ?? []);
    const kept = await readInvoice(supplierId);
    this.set({
      saveCustomerInvoiceForm,
      commonProjects: projects.context,
      ...startForm(saveCustomerInvoiceForm, projects.context, kept?.choice?.invoice),
    });
    this.#takeAddress(kept);
    this.set({ phase: 'ready' });
  };

  #takeAddress(kept: KeptInvoice | undefined): void {
    const { storeId = 0, sperator = false, defaultInvoiceAddr = {} } = kept?.choice ?? {};
    this.set({
      storeId,
      sperator: sperator || this.state().get('isVirtualGoods'),
      // Without an address of its own it was the order's.
      defaultInvoiceAddr: sperator ? defaultInvoiceAddr : {},
      defaultAddr: kept?.defaultAddr ?? {},
    });
  }

  /** The buyer is back from choosing an address, or from changing his titles. */
  refresh = async (): Promise<void> => {
    if (this.state().get('phase') !== 'ready') return;
    const kept = await readInvoice(this.state().get('supplierId'));
    if (kept?.isAnswer) this.#takeAddress(kept);
    const saved = await storage.get(cache.UPDATE_INVOICE_INFO_ID);
    if (!saved) return;
    const answer = await ask('GET /customer/invoice');
    if (!succeeded(answer)) return tipFailure(answer);
    await storage.remove(cache.UPDATE_INVOICE_INFO_ID);
    const { customerInvoiceVOList: titles = [] } = answer.context;
    const before = Object.values(this.state().get('saveCustomerInvoiceForm')).flat();
    const added = titles.find((title) => before.every((one) => one.customerInvoiceId !== title.customerInvoiceId));
    this.set({
      saveCustomerInvoiceForm: titlesOf(titles),
      invoice_checked: String(added?.customerInvoiceId ?? saved),
    });
  };

  handleChooseInvoiceType = (invoiceType: InvoiceKind): void => {
    if (this.#isPossible(invoiceType)) this.set({ invoiceType });
  };
  handleChooseCommonInvoiceType = (invoiceCommonType: TitleKind): void => {
    if (this.#isPossible(invoiceCommonType)) this.set({ invoiceCommonType });
  };
  #isPossible(kind: InvoiceKind | TitleKind): boolean {
    const can = isPossible(this.state().get('saveCustomerInvoiceForm'), kind);
    if (!can) tip(NO_TITLE);
    return can;
  }
  chooseProject = (commonCheckProjectId: string): void => this.set({ commonCheckProjectId });
  switchAddress = (sperator: boolean): void => this.set({ sperator });

  openTitles = (isChoosingTitle: boolean): void => this.set({ isChoosingTitle });
  checkTitle = (customerInvoiceId: string): void =>
    this.set({ invoice_checked: customerInvoiceId, isChoosingTitle: false });
  addTitle = (): void => {
    const { invoiceType, invoiceCommonType, saveCustomerInvoiceForm } = this.state().toObject();
    if (saveCustomerInvoiceForm[invoiceCommonType].length >= MOST_TITLES) {
      const kind = invoiceCommonType === 'invoice_common_person' ? '个人' : '单位';
      return tip(`${kind}普通发票抬头不可超过${MOST_TITLES}个`);
    }
    msg.emit('router: goToNext', { routeName: 'AddInvoice', invoiceType, invoiceCommonType });
  };

  /** The store's choices with everything that stands on the screen. */
  #apply: InvoiceChange = (choice, delivery) => {
    const { saveCustomerInvoiceForm, commonProjects, sperator, defaultInvoiceAddr, ...form } = this.state().toObject();
    const invoiced = withInvoice(choice, form, saveCustomerInvoiceForm, commonProjects);
    return sentTo(invoiced, sperator, defaultInvoiceAddr, delivery);
  };

  chooseAddress = (): Promise<void> => {
    const { supplierId, storeId, defaultAddr } = this.state().toObject();
    return chooseInvoiceAddress(
      { supplierId, storeId, hasAddress: Boolean(defaultAddr.deliveryAddressId) },
      this.#apply,
    );
  };

  decline = (): Promise<void> => this.#leave(withoutInvoice);
  submit = async (): Promise<void> => {
    const { invoiceType, invoiceCommonType, sperator, defaultInvoiceAddr } = this.state().toObject();
    if (!this.#isPossible(invoiceType === 'invoice_common' ? invoiceCommonType : invoiceType)) return;
    if (sperator && !defaultInvoiceAddr.deliveryAddressId) return tip('请选择发票收货地址');
    await this.#leave(this.#apply);
  };
  async #leave(change: InvoiceChange): Promise<void> {
    if (await saveInvoice(this.state().get('supplierId'), change)) msg.emit('router: back');
  }
}
