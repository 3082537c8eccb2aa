// PINs and passwords use `queryAnew`, which caches nothing. `__pid` sends a request to another workspace.
import { BEFORE_SESSION } from '#src/accounts/auth-flow/beforeSession.ts';
import { __ } from '#src/accounts/texts.ts';
import { dataOf } from '#src/core/graphql/answers.ts';
import { useGatewayMutation } from '#src/core/graphql/gatewayHooks.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import * as documents from './pinCode.graphql.ts';

const EMPTY = 'No data received';

/**
 * Asks for the PIN and the employee's configuration in one request, because the caller accepts a
 * PIN only when the configuration is enabled too. Parts missing from the answer become `null` and
 * `false`, so they read as "no PIN" and don't throw.
 */
export async function fetchOwnPinByPassword(password: string, employeeId: string, __pid?: string) {
  const data = dataOf(
    await queryAnew(
      documents.pinCode_ownPinByPassword,
      { password, employeeId },
      { ...BEFORE_SESSION, __pid },
    ),
    EMPTY,
  );
  return {
    pin: data.pinSwitchingPinForSelfByPassword?.pin ?? null,
    enabled: data.employee?.pinSwitchingConfiguration.enabled ?? false,
  };
}

/**
 * Resolves to null if the answer holds no PIN; a failure rejects, and the caller words the two
 * differently.
 */
export async function fetchOwnPinByTwoFactor(token: string, __pid?: string) {
  const data = dataOf(
    await queryAnew(documents.pinCode_ownPinByTwoFactor, { token }, { ...BEFORE_SESSION, __pid }),
    EMPTY,
  );
  return data.pinSwitchingPinForSelfByTwoFactor?.pin ?? null;
}

/**
 * Takes no workspace, unlike the two functions above: the token is all that the request carries.
 */
export async function fetchPinByToken(token: string) {
  const data = dataOf(await queryAnew(documents.pinCode_pinByToken, { token }, BEFORE_SESSION), EMPTY);
  return data.pinSwitchingPinByToken?.pin ?? null;
}

/**
 * The mutations work on a selection of employees. Turning off `allEmployeesSelected` and listing a
 * single id limits them to that person.
 */
const inputFor = (employeeId: string) => ({
  input: { selector: { allEmployeesSelected: false, employeeIds: [employeeId] } },
});

/**
 * Shows a toast for either result, then throws the error again so that callers can tell failure
 * from success. Callers that need nothing more must catch it, or the rejection goes unhandled.
 */
function tellOutcome(error: Error | undefined, { done, failed }: { done: string; failed: string }) {
  if (!error) return toastService.addSuccessToast(done);
  reportAndToastError(error, failed, { area: 'pin-switching' });
  throw error;
}

export function useSendPinByEmail(__pid?: string) {
  const [, send] = useGatewayMutation(documents.PinSwitchingEmployeeBulkSendPinEmail);
  // The mutation hands back its error as a field of the result, and `tellOutcome` turns that into
  // a rejection.
  return async (employeeId: string) =>
    tellOutcome((await send(inputFor(employeeId), { __pid })).error, {
      done: __('The link to view your PIN code has been sent by email'),
      failed: __('Send PIN code by email failed'),
    });
}

export function useRegeneratePin(__pid?: string) {
  const [, regenerate] = useGatewayMutation(documents.PinSwitchingEmployeeBulkRegeneratePin);
  return async (employeeId: string) =>
    tellOutcome((await regenerate(inputFor(employeeId), { __pid })).error, {
      done: __('You have a new PIN code'),
      failed: __('Your PIN code couldn’t be changed. Please try again.'),
    });
}
