import type { FeatureFlags } from '../../records/content';

type Payable = keyof NonNullable<FeatureFlags['payableServices']>;

/** Whether such things can be paid for in the app: a hospital has a switch for all payments, and one for each kind. */
export const takesPaymentFor = (kind: Payable, features: FeatureFlags | undefined): boolean =>
  !!features?.paymentGateway?.enabled && !!features.payableServices?.[kind];
