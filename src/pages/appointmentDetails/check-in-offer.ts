import type { FeatureFlags } from '../../records/content';
import { takesPaymentFor } from '../../services/payment/online-payment';

export interface FeeState {
  /** What has to be paid online, if anything. */
  fee?: number;
  /** The patient's deposit; missing or not-a-number while it isn't known. */
  balance?: number;
  isPaid: boolean;
}

export interface CheckInOffer {
  /** Fees come out of the patient's deposit, which shows with a way to add to it. */
  showsDeposit?: boolean;
  /** Says that nothing is left to pay. */
  showsReady?: boolean;
  button?: 'checkIn' | 'payAndCheckIn';
}

/** How a patient who may check in now can do so. */
export function checkInOffer(features: FeatureFlags | undefined, { fee, balance, isPaid }: FeeState): CheckInOffer {
  if (!takesPaymentFor('appointments', features)) return { button: 'checkIn' };
  if (!features?.depositWallet) return { button: isPaid || fee === undefined ? 'checkIn' : 'payAndCheckIn' };
  if (fee === undefined) return { showsReady: true, button: 'checkIn' };
  const isCovered = isPaid || (balance !== undefined && fee <= balance);
  return { showsDeposit: true, ...(isCovered && { showsReady: true, button: 'checkIn' }) };
}
