import type { Visit } from '#sandbox/http/Visit.ts';
import { noteOlderMoney } from './noteMoney.ts';
import { verify } from './verification.ts';

/** Waits again for the payments provider's answers, and notes whose the money is that an earlier version has stored. */
export default function takeUp({ world, tables }: Visit) {
  noteOlderMoney(tables);
  for (const { id, verificationStatus, bankAccounts } of tables.legalEntities.all())
    if ([verificationStatus, bankAccounts[0]?.verificationStatus].some((one) => one?.status === 'PENDING'))
      verify(world, id);
}
