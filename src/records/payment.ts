/** What a payment is for; the back end carries it out once the money is there. */
export type PaymentPurpose = 'APPTBK' | 'CHECKIN' | 'DEPOSIT' | 'PATREGN' | 'SRVREQ';

/** What a page wants to have paid. */
export interface PaymentRequest {
  requestType: PaymentPurpose;
  /** What is bought, for whom: the same for every try, whatever the user corrects between them. */
  matter: string;
  /** The time of the appointment that gets booked. */
  bookedTime?: string;
  /** A fee as the page holds it, or the amount as it was typed. */
  amount: string | number | null | undefined;
  /** UHID of the patient paid for; null for one that gets registered by this payment, "new" for one not yet registered. */
  patientId: string | null;
  /** The patient's person id; null for one not yet registered. */
  linkedPersonId: string | null | undefined;
  /** How the payment page names the patient, if not by `patientId`. */
  formPatientId?: string;
  /** What to carry out once paid: the body of the operation that does it without payment. None for a deposit. */
  request?: object;
  /** Leaves the page open after a payment without success. Otherwise the app goes home. */
  staysOpen?: boolean;
}

/** The back end's record of a payment. */
export interface TransactionDetail<Result = unknown> {
  /** "S" paid and carried out, "R" refused, "F" failed, "P" pending. */
  status: 'S' | 'R' | 'F' | 'P';
  requestType?: PaymentPurpose;
  /** What the carried-out request has answered. */
  response?: Result | null;
  transactionId?: string | null;
  gatewayRefId?: string | null;
  bankRefId?: string | null;
}

/** The deposit that the hospital holds for a patient. */
export interface DepositBalance {
  /** UHID. */
  patientId: string;
  /** Empty where nothing has ever been paid in. */
  balance?: string | number | null;
}
