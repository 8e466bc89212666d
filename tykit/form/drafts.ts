import { tip } from '~/core/msg';
import { session } from '~/core/session';

/**
 * What somebody has typed into forms and not sent yet. A browser's back or a swipe closes a form without a word: opened
 * again, it goes on where it was. Kept in memory only, until it is sent or another customer comes. `form` names the form and
 * what it is about: "address 12".
 */
export const drafts = {
  /** Adds to what has been typed. */
  keep(form: string, change: object): void {
    session.drafts = { ...session.drafts, [form]: { ...session.drafts[form], ...change } };
  },
  /** A form's first values with what was typed over them before, which its user then hears. */
  over<Values extends object>(form: string, values: Values): Values {
    const typed = session.drafts[form];
    if (!typed) return values;
    tip('已恢复上次填写的内容');
    return { ...values, ...typed };
  },
  has: (form: string): boolean => form in session.drafts,
  /** It has been sent, or given up. */
  drop(form: string): void {
    const { [form]: _, ...others } = session.drafts;
    session.drafts = others;
  },
};
