let typed = '';

/** The phone number that was typed to log in. The registration takes it over. It is only kept in memory. */
export const typedPhone = {
  keep(phone: string): void {
    typed = phone;
  },
  take(): string {
    const phone = typed;
    typed = '';
    return phone;
  },
};
