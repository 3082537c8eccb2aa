import type { Visit } from '#sandbox/http/Visit.ts';
import { verify } from './verification.ts';

/** Waits again for the payments provider's answers. */
export default function takeUp({ world, tables }: Visit) {
  for (const { id, verificationStatus, bankAccounts } of tables.legalEntities.all())
    if ([verificationStatus, bankAccounts[0]?.verificationStatus].some((one) => one?.status === 'PENDING'))
      verify(world, id);
}
