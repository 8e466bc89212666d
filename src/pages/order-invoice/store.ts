import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { CustomerInvoiceVO, InvoiceProjectListVO } from '~/api/records/customers';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, orNothing, succeeded, tipFailure, together } from '~/core/request/answer';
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
  supplierId: Id;
  storeId: Id;
  /** The descriptions of goods that the store offers. */
  commonProjects: readonly InvoiceProjectListVO[];
  saveCustomerInvoiceForm: Titles;
  isVirtualGoods: boolean;
  /** The invoice has an address of its own. */
  sperator: boolean;
  defaultInvoiceAddr: Address;
  /** The order's address of delivery. */
  defaultAddr: Address;
  isChoosingTitle: boolean;
};

class OrderInvoiceActor extends Actor<OrderInvoiceState> {
  defaultState(): OrderInvoiceState {
    return {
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

const isSameTitle = (one: CustomerInvoiceVO, other: CustomerInvoiceVO) =>
  one.customerInvoiceId === other.customerInvoiceId;

export class OrderInvoiceStore extends Store<OrderInvoiceState> {
  #isBegun = false;
  #hasAddress = false;

  override bindActor() {
    return [new OrderInvoiceActor()];
  }

  /**
   * Loads the titles and, the first time, the invoice that was chosen before. After a visit to another screen it keeps
   * the form and takes up the title or address that was changed there.
   */
  load = async (supplierId: Id = 0, isVirtualGoods = false): Promise<ApiResponse> => {
    this.set({ supplierId, isVirtualGoods });
    const kept = await readInvoice(supplierId);
    // Take the chosen address first: it counts even if the requests below fail.
    if (!this.#hasAddress || kept?.isAnswer) this.#takeAddress(kept);
    const answer = await together(
      ask('GET /account/invoiceProjects/:companyInfoId', { companyInfoId: supplierId }),
      // The server may refuse the list to a buyer without titles. Titles on show stay.
      ask('GET /customer/invoice').then((titles) => (this.#isBegun ? titles : orNothing(titles, {}))),
    );
    if (!succeeded(answer)) return answer;
    const [commonProjects, { customerInvoiceVOList = [] }] = answer.context;
    const titles = titlesOf(customerInvoiceVOList);
    const changed = await storage.get(cache.UPDATE_INVOICE_INFO_ID);
    await storage.remove(cache.UPDATE_INVOICE_INFO_ID);
    const before = Object.values(this.state().get('saveCustomerInvoiceForm')).flat();
    this.set({ commonProjects, saveCustomerInvoiceForm: titles });
    if (!this.#isBegun) this.set(startForm(titles, commonProjects, kept?.choice?.invoice));
    else if (changed) {
      const added = customerInvoiceVOList.find((title) => before.every((one) => !isSameTitle(one, title)));
      this.set({ invoice_checked: String(added?.customerInvoiceId ?? changed) });
    }
    this.#isBegun = true;
    return answer;
  };

  #takeAddress(kept: KeptInvoice | undefined): void {
    const { storeId = 0, sperator = false, defaultInvoiceAddr = {} } = kept?.choice ?? {};
    this.#hasAddress = true;
    this.set({
      storeId,
      sperator: sperator || this.state().get('isVirtualGoods'),
      // Without a separate address the stored one is the order's.
      defaultInvoiceAddr: sperator ? defaultInvoiceAddr : {},
      defaultAddr: kept?.defaultAddr ?? {},
    });
  }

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
  checkTitle = (customerInvoiceId: string): void => {
    // This choice replaces a title that was added before and has yet to be taken up.
    void storage.remove(cache.UPDATE_INVOICE_INFO_ID);
    this.set({ invoice_checked: customerInvoiceId, isChoosingTitle: false });
  };
  addTitle = (): void => {
    const { invoiceType, invoiceCommonType, saveCustomerInvoiceForm } = this.state().toObject();
    if (saveCustomerInvoiceForm[invoiceCommonType].length >= MOST_TITLES) {
      const kind = invoiceCommonType === 'invoice_common_person' ? '个人' : '单位';
      return tip(`${kind}普通发票抬头不可超过${MOST_TITLES}个`);
    }
    msg.emit('router: goToNext', { routeName: 'AddInvoice', invoiceType, invoiceCommonType });
  };

  /** The store's choices with the form's content. */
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
    // A title that was added or changed hasn't been taken up yet, so load again.
    if (await storage.get(cache.UPDATE_INVOICE_INFO_ID)) {
      const { supplierId, isVirtualGoods } = this.state().toObject();
      const answer = await this.load(supplierId, isVirtualGoods);
      if (!succeeded(answer)) return tipFailure(answer);
    }
    const { invoiceType, invoiceCommonType, sperator, defaultInvoiceAddr } = this.state().toObject();
    if (!this.#isPossible(invoiceType === 'invoice_common' ? invoiceCommonType : invoiceType)) return;
    if (sperator && !defaultInvoiceAddr.deliveryAddressId) return tip('请选择发票收货地址');
    await this.#leave(this.#apply);
  };
  async #leave(change: InvoiceChange): Promise<void> {
    if (await saveInvoice(this.state().get('supplierId'), change)) msg.emit('router: back');
  }
}
