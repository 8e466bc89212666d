/** Letters and digits in groups, the at sign, and a domain that ends with two to four of them. */
const ADDRESS = /^[A-Za-z0-9]+([-_.][A-Za-z0-9]+)*@([A-Za-z0-9]+[-.])+[A-Za-z0-9]{2,4}$/;

/** The error text for an e-mail address; empty if it is valid. */
export function addressFault(text: string): string {
  if (!text.trim()) return '请输入邮箱地址';
  return ADDRESS.test(text) ? '' : '您填写的邮箱格式有误，请检查后重新输入,最多输入32位';
}
