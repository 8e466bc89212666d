/**
 * The digits of what was typed, pasted or filled in, as many as a field takes. Only what is too long for it loses its 86: an
 * address book writes "+86 138 1234 5678". Where all digits stand already, one more is not taken, wherever it is typed.
 */
export function digitsIn(text: string, most: number, before = ''): string {
  const digits = text.replace(/\D/g, '');
  if (before.length === most && digits.length === most + 1) return before;
  return (digits.length > most ? digits.replace(/^(00)?86/, '') : digits).slice(0, most);
}
