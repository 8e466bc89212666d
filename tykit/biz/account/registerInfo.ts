import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { passwordDigest } from './passwordDigest';

/** A registration between two of its steps. */
export interface RegisterInfo {
  customerAccount: string;
  /** As typed: it must never leave the memory. */
  customerPassword: string;
  verifyCode: string;
  inviteCode?: string;
  inviteeId?: string;
  shareUserId?: string;
  /** Set when the registration was begun in the login modal. */
  fromPage?: number;
}

/** The server requires these fields also when a login, not a registration, has led to an incomplete account. */
const FILLER: RegisterInfo = { customerAccount: '1', customerPassword: '1', verifyCode: '1' };

let registration: RegisterInfo | undefined;

/** The registration in progress, held in memory only. */
export const registerInfo = {
  get: () => registration,
  keep(info: RegisterInfo): void {
    registration = info;
  },
  drop(): void {
    registration = undefined;
    // Earlier versions stored the registration on the device, with the password.
    void storage.remove(cache.REGISTER_INFO);
  },
  /** The fields by which requests identify the registration. */
  registrant({ customerAccount, customerPassword, verifyCode } = registration ?? FILLER) {
    return { customerAccount, customerPassword: passwordDigest(customerPassword), verifyCode };
  },
};
