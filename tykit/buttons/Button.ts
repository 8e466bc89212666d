import { LongButton, LongSimpleButton } from './LongButton';
import { SendButton } from './SendButton';
import { Submit } from './Submit';

/** The kit's buttons by their kind. */
export const Button = { LongButton, LongSimpleButton, SendButton, Submit };
