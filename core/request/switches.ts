/** How the names of kinds, states and switches end: `marketingType`, `auditStatus`, `thirdPlatformTypes`. */
const ENDING = /(type|types|status|state|flag|way|mode|style|channel|cycle)$/i;

/** Yes or no: `isOpen`, `isDefaltAddress`. */
const QUESTION = /^is[A-Z]/;

/** Those whose names don't show it. */
const OTHERS = new Set([
  'chosen',
  'enable',
  'enabled',
  'gender',
  'postage',
  'storeTobe',
  'supportInvoice',
  'terminal',
  'vendibility',
]);

/** Lists of kinds, written as one text: "0,1". */
const TEXTS = new Set(['goodsBuyTypes']);

/** Whether a field of this name holds one of a few numbers: a kind, a state or a switch. Some of the server's services send them as text. */
export const isSwitch = (name: string): boolean =>
  !TEXTS.has(name) && (ENDING.test(name) || QUESTION.test(name) || OTHERS.has(name));
