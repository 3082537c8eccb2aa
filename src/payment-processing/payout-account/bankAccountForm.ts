/*
 * Prepares the bank account form's first values and sorts out its failed submits. Other bank
 * account forms can share the error handling, as it knows fields only by the names in the server's
 * answer.
 */
import { camelCase } from '#src/core/json-api/keyCase.ts';
import type { JsonApiError } from '#src/core/json-api/jsonApiDocument.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import type { BankAccount } from '#src/payment-processing/wire.ts';
import { __ } from '#src/payment-processing/texts.ts';

export const getBankAccountInitialValues = ({
  bankAccount,
}: {
  bankAccount: Partial<BankAccount> | null | undefined;
}): BankAccount => ({
  accountHolderName: bankAccount?.accountHolderName ?? '',
  accountHolderAddress: bankAccount?.accountHolderAddress ?? '',
  accountHolderCity: bankAccount?.accountHolderCity ?? '',
  bankAccountNumber: bankAccount?.bankAccountNumber ?? '',
  bankCode: bankAccount?.bankCode ?? '',
});

interface Form {
  setErrors: (errors: Record<string, string>) => void;
}

/** Shows the provider's refusals at their fields. Returns false if it names no field: then a toast is needed. */
export function handleBankAccountSubmitError(error: unknown, form: Form | null): boolean {
  // Anything can be thrown, so each level is optional. Object() turns a missing body into an empty
  // object, which can be destructured safely.
  const body = (error as { response?: { body?: unknown } } | null)?.response?.body;
  const { errors } = Object(body) as { errors?: JsonApiError[] };
  if (!form || !Array.isArray(errors)) {
    toastService.addErrorToast(__('An unexpected error occurred. Please try again.'));
    return false;
  }
  // The last part of the pointer names the field: "/data/attributes/bank-code" becomes bankCode.
  // Errors without a pointer are dropped here.
  const refused = errors.flatMap(({ code, source, detail }) =>
    code === 'invalid-parameters' && source?.pointer
      ? [[camelCase(source.pointer.split('/').at(-1)!), detail ?? ''] as const]
      : [],
  );
  if (!refused.length) {
    toastService.addErrorToast(__('There was an error with your submission. Please try again.'));
    return false;
  }
  // If a field is refused twice, the later message replaces the earlier one.
  form.setErrors(Object.fromEntries(refused));
  return true;
}
