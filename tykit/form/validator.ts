import { tip } from '~/core/msg';

/** All of them accept an empty text, for optional fields. */
const named: Record<string, RegExp> = {
  accountNo: /^([1-9](\d{15}|\d{18}))?$/,
  mobile: /^(1\d{10})?$/,
  number: /^\d*$/,
  letter: /^[A-Za-z]*$/,
  'number&-': /^[\d-]*$/,
  'number&letter': /^[\dA-Za-z]*$/,
};

interface Rules {
  required?: boolean;
  minLength?: number;
  maxLength?: number;
  /** A pattern as text. It overrides `regexType`. */
  regexString?: string;
  /** A pattern by its name. */
  regexType?: string;
  /** The field holds pictures. */
  pic?: boolean;
}

type Value = string | number | readonly unknown[] | null | undefined;

/** The number of characters, or of items in a list. */
const lengthOf = (value: Value) => (Array.isArray(value) ? value.length : String(value ?? '').length);

function patternOf({ regexString, regexType }: Rules): RegExp | undefined {
  return regexString ? new RegExp(regexString) : named[regexType ?? ''];
}

/** The message for a wrong value; undefined if it is right. */
function faultOf(value: Value, label: string, rules: Rules): string | undefined {
  const { required, minLength, maxLength, pic } = rules;
  const isEmpty = !value || !lengthOf(typeof value === 'string' ? value.trim() : value);
  if (required && isEmpty) return (pic ? '请上传' : '请填写') + label;

  const isLong = Boolean(value && maxLength && lengthOf(value) > maxLength);
  const isShort = Boolean(value && minLength && lengthOf(value) < minLength);
  if ((isLong || isShort) && minLength && maxLength) return `${label} 应该在${minLength}～${maxLength}个字符之间`;
  if (isLong) return `${label} 不能大于${maxLength}个字符`;
  if (isShort) return `${label} 不能小于${minLength}个字符`;

  const pattern = patternOf(rules);
  if (pattern && (value == null || !pattern.test(String(value)))) return `${label} 输入错误`;
  return undefined;
}

/** Checks a field of a form, and tells the user a fault. `label` is the field's name on the screen. */
export function validator(value: Value, label: string, rules: Rules = {}): boolean {
  const fault = faultOf(value, label, rules);
  if (fault) tip(fault);
  const isUnknown = Boolean(!rules.regexString && rules.regexType && !patternOf(rules));
  return !fault && !isUnknown;
}
