import { tip } from '~/core/msg';
import { session } from '~/core/session';

/**
 * Form values that the user has typed but not sent yet. A swipe or a browser's back closes a form without a question;
 * when it is opened again, the draft is restored. Drafts are kept in memory only, until the form is sent or another
 * customer logs in. `form` names the form and its subject: "address 12".
 */
export const drafts = {
  /** Adds a change to the draft. */
  keep(form: string, change: object): void {
    session.drafts = { ...session.drafts, [form]: { ...session.drafts[form], ...change } };
  },
  /** A form's first values, overwritten by its draft. A message tells the user that the draft was restored. */
  over<Values extends object>(form: string, values: Values): Values {
    const typed = session.drafts[form];
    if (!typed) return values;
    tip('已恢复上次填写的内容');
    return { ...values, ...typed };
  },
  has: (form: string): boolean => form in session.drafts,
  /** Called when the form was sent or given up. */
  drop(form: string): void {
    const { [form]: _, ...others } = session.drafts;
    session.drafts = others;
  },
};
