import type { Account } from '../accounts.ts';
import { success, type Call, type Operations } from '../operation.ts';

export const persons = {
  getPreferences({ account }) {
    return success(account.preferences);
  },

  setPreferences({ account, body }: Call<{ preferences: Account['preferences'] }>) {
    account.preferences = body.preferences;
    return success();
  },
} satisfies Operations;
