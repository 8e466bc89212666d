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
  /** Set when the login modal has begun it. */
  fromPage?: number;
}

/** The server expects something in these fields also from whoever completes an account that a login has shown. */
const FILLER: RegisterInfo = { customerAccount: '1', customerPassword: '1', verifyCode: '1' };

let held: RegisterInfo | undefined;

/** The registration in progress, held in memory only. */
export const registerInfo = {
  get: () => held,
  keep(info: RegisterInfo): void {
    held = info;
  },
  drop(): void {
    held = undefined;
    // Earlier versions kept it on the device, with the password.
    void storage.remove(cache.REGISTER_INFO);
  },
  /** Who registers, as the requests tell it. */
  registrant({ customerAccount, customerPassword, verifyCode } = held ?? FILLER) {
    return { customerAccount, customerPassword: passwordDigest(customerPassword), verifyCode };
  },
};
