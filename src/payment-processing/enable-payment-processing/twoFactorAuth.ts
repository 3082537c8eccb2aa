import { orFail } from '#src/core/graphql/answers.ts';
import { useGatewayMutation } from '#src/core/graphql/gatewayHooks.ts';
import { payments_initializeTwoFactorAuth } from './twoFactorAuth.graphql.ts';

/** Starts the second factor, for another account or workspace if one is given. */
export function useInitializeTwoFactorAuth(financeAccountId?: string, merchantId?: string) {
  const [{ data }, run] = useGatewayMutation(payments_initializeTwoFactorAuth);
  const context = { ...(financeAccountId && { financeAccountId }), ...(merchantId && { __pid: merchantId }) };
  return { data, initializeTwoFactorAuth: async () => (await orFail(run({}, context))).run.token };
}
