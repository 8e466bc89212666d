const AMOUNT = String.raw`[1-9]\d*(\.\d{1,2})?|\d\.\d{1,2}`;

/** Patterns of typed texts, by name. */
export const ValidConst = {
  phone: /^1\d{10}$/,
  /** From 0.01 to 1. */
  zeroOne: /^(0\.[1-9]\d?|0\.0[1-9]|1(\.0{1,2})?)$/,
  number: /^\d+$/,
  /** Yuan. */
  price: new RegExp(`^(${AMOUNT})$`),
  zeroPrice: new RegExp(`^(0|${AMOUNT})$`),
  noZeroNumber: /^[1-9]\d*$/,
  telephone: /^(\d{0,9}-\d{0,10}|\d{1,20})$/,
  tax: /^[A-Za-z0-9]{15,20}$/,
  bankNumber: /^\d{1,30}$/,
  noNumber: /^[A-Za-z\u4E00-\u9FA5]*$/,
  noChar: /^[\dA-Za-z\u4E00-\u9FA5]*$/,
  /** Matches an emoji anywhere in the text. */
  emoji: /[\u{1F300}-\u{1F3FF}\u{1F400}-\u{1F64F}\u{1F680}-\u{1F6FF}]/u,
  socialCreditCode: /^[A-Za-z0-9]{15,20}$/,
  email: /^[\w.-]+@[\w.-]+\.[A-Za-z]{2,4}$/,
  /** From 0 to 100. */
  discount: /^((\d|[1-9]\d)(\.\d{1,2})?|100(\.0{1,2})?)$/,
  /** From 0 to 999. */
  sortNum: /^(0|[1-9]\d{0,2})$/,
  noChinese: /^[^\u4E00-\u9FA5]{1,20}$/,
  password: /^[\x21-\x7E·！￥…（）—《》？：“”【】、；‘，。]{6,16}$/,
  companyName: /^[()（）\w\-\u4E00-\u9FA5]*$/,
  enterpriseSocialCreditCode: /^[A-Z0-9]{8,30}$/,
  logisticsNo: /^[A-Za-z0-9]+$/,
  /** The check digit is not verified. */
  idCard:
    /^[1-9]\d{5}(19|20)\d{2}((0[13578]|1[02])(0[1-9]|[12]\d|3[01])|(0[469]|11)(0[1-9]|[12]\d|30)|02(0[1-9]|[12]\d))\d{3}[\dXx]$/,
};
