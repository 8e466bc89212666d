let typed = '';

/** The number that somebody has typed to log in. It goes along to the registration, in memory only. */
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
