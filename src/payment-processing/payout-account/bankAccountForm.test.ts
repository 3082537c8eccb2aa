/*
 * Checks where a refused bank account is shown: at a field if the server's pointer names one,
 * otherwise in a toast, with the return value telling which.
 */
import { expect, test, vi } from 'vitest';
import { toastService } from '#src/core/notices/toastService.ts';
import { ApiRequestError } from '#src/core/rest/ApiRequestError.ts';
import { handleBankAccountSubmitError } from './bankAccountForm.ts';

const refusal = (...errors: object[]) => new ApiRequestError('Refused', { status: 422, body: { errors } });
const detail = 'The name can’t contain digits.';

test('what the provider refuses stands at its field', () => {
  const setErrors = vi.fn();
  // The second error has no pointer, so it is left out of what setErrors gets. The first one's
  // account-holder-name has to arrive as accountHolderName.
  const error = refusal(
    { code: 'invalid-parameters', detail, source: { pointer: '/data/attributes/account-holder-name' } },
    { code: 'invalid-parameters', detail: 'nowhere' },
  );
  expect(handleBankAccountSubmitError(error, { setErrors })).toBe(true);
  expect(setErrors).toHaveBeenCalledWith({ accountHolderName: detail });
});

test.each([
  [
    refusal({ code: 'invalid-parameters', detail }),
    'There was an error with your submission. Please try again.',
  ],
  [new ApiRequestError('No answer'), 'An unexpected error occurred. Please try again.'],
])('a toast tells of what belongs to no field', (error, text) => {
  // The stub keeps a real toast from showing. The two cases need different texts: one has a list
  // of errors without a pointer, the other no response body at all.
  const toast = vi.spyOn(toastService, 'addErrorToast').mockReturnValue(undefined);
  expect(handleBankAccountSubmitError(error, { setErrors: vi.fn() })).toBe(false);
  expect(toast).toHaveBeenCalledWith(text);
});
