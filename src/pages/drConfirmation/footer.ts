/** What the foot of the page can hold: two figures and the buttons. */
export type FooterItem = 'balance' | 'fee' | 'wait' | 'readDeposit' | 'addDeposit' | 'pay' | 'proceed' | 'request';

export interface Situation {
  /** "C" books a time, "R" requests a day. */
  type: 'C' | 'R';
  /** How the fee is taken ahead of the visit, if it is. */
  payment: 'none' | 'card' | 'deposit';
  /** Whether the content names the fee for the clinic. */
  fee: 'known' | 'unknown';
  /** Whether the chosen patient's deposit covers the fee; "reading" and "unknown" while nobody can tell. */
  deposit: 'nobody' | 'reading' | 'unknown' | 'short' | 'covers';
  /** An appointment is being moved; its fee stays payable at the check-in. */
  isChange: boolean;
}

type Row = [situation: Partial<Situation>, items: FooterItem[]];

/** The first row that fits decides; what a row leaves out doesn't matter there. */
const TABLE: Row[] = [
  [{ type: 'R', payment: 'deposit', fee: 'known', deposit: 'short' }, ['balance', 'fee', 'addDeposit', 'request']],
  [{ type: 'R' }, ['request']],

  [{ payment: 'none' }, ['proceed']],

  [{ payment: 'card', fee: 'known', isChange: false }, ['pay']],
  [{ payment: 'card' }, ['proceed']],

  [{ payment: 'deposit', deposit: 'nobody' }, []],
  [{ payment: 'deposit', fee: 'unknown' }, ['balance', 'proceed']],
  [{ payment: 'deposit', deposit: 'reading' }, ['balance', 'fee', 'wait']],
  [{ payment: 'deposit', deposit: 'unknown' }, ['balance', 'fee', 'readDeposit']],
  [{ payment: 'deposit', deposit: 'short' }, ['balance', 'fee', 'addDeposit']],
  [{ payment: 'deposit', deposit: 'covers' }, ['balance', 'fee', 'proceed']],
];

export function footerItems(situation: Situation): FooterItem[] {
  const fits = ([row]: Row) =>
    Object.entries(row).every(([input, value]) => situation[input as keyof Situation] === value);
  return TABLE.find(fits)?.[1] ?? [];
}
