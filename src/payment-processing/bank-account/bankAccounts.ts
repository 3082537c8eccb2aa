/*
 * Wraps two bank account mutations in hooks that hand out a plain async function. Both send the
 * KYC request context along and pass the answer through orFail, so callers await one promise.
 */
import { useGatewayMutation } from '#src/core/graphql/gatewayHooks.ts';
import { orFail } from '#src/core/graphql/answers.ts';
import { useKycRequestContext } from '#src/payment-processing/verification/verificationAddress.ts';
import { verification_connectBank, verification_deleteBankAccount } from './bankAccounts.graphql.ts';

/** Returns the address at which the bank asks for its client's consent. */
export function useInitializeInstantBankVerification() {
  const [{ data }, start] = useGatewayMutation(verification_connectBank);
  const context = useKycRequestContext();
  const initializeInstantBankVerificationProcess = (input: { legalEntityId: string; returnPath: string }) =>
    orFail(start({ input }, context));
  return { data, initializeInstantBankVerificationProcess };
}

/**
 * Touches only the account on the server: the caller has to take it out of the legal entity held
 * in the verification context.
 */
export function useDeleteBankAccount() {
  const [{ data }, run] = useGatewayMutation(verification_deleteBankAccount);
  const context = useKycRequestContext();
  const deleteBankAccount = (bankAccountId: string) => orFail(run({ input: { bankAccountId } }, context));
  return { data, deleteBankAccount };
}
