/*
 * Reads and saves the Pay now priorities and names the payment kinds. The page follows the
 * settings through a hook, while the form reads them on demand with the same query.
 */
import { useGatewayMutation, useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { handleSettingsError } from '#src/settings/shared/handleSettingsError.ts';
import { __ } from '#src/settings/texts.ts';
import type { QuickPayKind } from '#src/settings/wire.ts';
import { settings_checkoutQuickPaySettings, settings_setQuickPayPriority } from './quickPay.graphql.ts';

export const QUICK_PAY_LABELS: Record<QuickPayKind, () => string> = {
  TERMINAL: () => __('Card terminal'),
  QUORVEL_PAY: () => __('Card on file'),
  TAP_TO_PAY: () => __('Tap to Pay'),
  QUORVEL_CREDIT: () => __('Quorvel gift card'),
};

export function useQuickPaySettings() {
  const [{ data, error, fetching }, askAgain] = useGatewayQuery({
    query: settings_checkoutQuickPaySettings,
    requestPolicy: 'cache-and-network',
  });
  // While a request runs, the error and the settings are both null, so callers must look at
  // `loading` first. After a failure the settings stay null even if there is older data.
  return {
    loading: fetching,
    error: (!fetching && error) || null,
    quickPaySettings: (!fetching && !error && data?.quickPaySettings) || null,
    // Goes past the cache, so a retry really asks the server again.
    retry: () => askAgain({ requestPolicy: 'network-only' }),
  };
}

export const readQuickPayPriorities = async () =>
  (await readOrThrow(settings_checkoutQuickPaySettings, {})).quickPaySettings.priorities;

export function useUpdateQuickPayPriority() {
  const [, setPriority] = useGatewayMutation(settings_setQuickPayPriority);
  /** Whether it was saved. */
  async function updateQuickPayPriority(priorities: readonly QuickPayKind[]) {
    // Sends the whole list in its order, the primary method first. The copy is there because the
    // parameter is readonly.
    const { error } = await setPriority({ input: { priorities: [...priorities] } });
    if (error) handleSettingsError(error, __('Failed to update Pay now priority'));
    return !error;
  }
  return { updateQuickPayPriority };
}
