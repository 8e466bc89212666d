/**
 * The digits of a typed, pasted or autofilled text, at most `most` of them. A country code 86 is removed only where the
 * number is too long: address books write "+86 138 1234 5678". When the field is full, a further digit is ignored
 * wherever it is typed.
 */
export function digitsIn(text: string, most: number, before = ''): string {
  const digits = text.replace(/\D/g, '');
  if (before.length === most && digits.length === most + 1) return before;
  return (digits.length > most ? digits.replace(/^(00)?86/, '') : digits).slice(0, most);
}
