import { getApiErrorMetas } from '#src/core/json-api/formErrors.ts';
import { type Confirmation, confirm } from '#src/shared-ui/confirm/confirm.ts';
import { type Dependent, UNCONFIRMED } from '#src/shared-ui/wire.ts';
import { DependentsList } from './DependentsList.tsx';

/**
 * Sends a change. If the server names what depends on it, asks first, and then sends it again with the confirmation.
 * Rejects if the person dismisses the question: see `isDismissal`.
 */
export async function sendAsking<Answer>(
  send: (isConfirmed: boolean) => Promise<Answer>,
  question: Confirmation,
): Promise<Answer> {
  try {
    return await send(false);
  } catch (error) {
    const dependents = getApiErrorMetas<Dependent>(error, UNCONFIRMED);
    if (!dependents.length) throw error;
    await confirm({ ...question, details: <DependentsList dependents={dependents} /> });
    return send(true);
  }
}
