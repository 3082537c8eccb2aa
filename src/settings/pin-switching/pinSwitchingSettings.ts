/*
 * Reads and writes the workspace's PIN switching configuration, and tells which action its card
 * should offer. Writing has two layers: the inner function throws and leaves the failure to its
 * caller, while the outer one turns it into a toast and a boolean. After a successful write, a
 * heartbeat may follow to bring this page's lock in line.
 */
import { sendHeartbeat } from '#src/accounts/pin-switching/lockRequests.ts';
import { pinSessionStore } from '#src/accounts/pin-switching/pinSession.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import type {
  Auth_PinSwitchingWorkspaceConfigurationUpdateInput,
  pinSwitchingWorkspaceConfigurationQuery,
} from '#src/core/graphql/types.ts';
import { handleSettingsError } from '#src/settings/shared/handleSettingsError.ts';
import { __ } from '#src/settings/texts.ts';
import {
  pinSwitchingWorkspaceConfiguration,
  pinSwitchingWorkspaceConfigurationUpdate,
} from './pinSwitchingSettings.graphql.ts';

export type PinSwitchingConfig = NonNullable<
  pinSwitchingWorkspaceConfigurationQuery['pinSwitchingWorkspaceConfiguration']
>;
export type PinSwitchingInput = Auth_PinSwitchingWorkspaceConfigurationUpdateInput;

/**
 * Disabling needs an input of its own, since `toPinSwitchingInput` sets `enabled` to true whatever
 * it is given.
 */
export const DISABLED_PIN_SWITCHING_INPUT: PinSwitchingInput = {
  enabled: false,
  selector: { allEmployeesSelected: true },
};

/**
 * Asks the network instead of answering from the client's cache.
 */
export const usePinSwitchingWorkspaceConfiguration = () =>
  useGatewayQuery({ query: pinSwitchingWorkspaceConfiguration, requestPolicy: 'network-only' });

/**
 * Enabling sends a heartbeat in any case. Disabling sends one unless the current session was
 * opened with a PIN.
 */
export async function updatePinAuthorizationWorkspaceConfiguration(input: PinSwitchingInput): Promise<void> {
  // The client reports a failure in its result and doesn't reject, so it has to be thrown here.
  // The underlying error travels as the cause.
  const { error } = await mainGraphqlClient.mutation(pinSwitchingWorkspaceConfigurationUpdate, { input });
  if (error) throw new Error('Could not update pin switching settings.', { cause: error });
  // Its answer starts or stops this page's own lock. A session that a PIN has opened ends with the PINs.
  if (input.enabled || !pinSessionStore.getState().state?.isPinSession) await sendHeartbeat();
}

/** Returns whether it was saved. After a failure, a toast says so. */
export async function updatePinAuthorizationConfiguration({
  input,
}: {
  input: PinSwitchingInput;
}): Promise<boolean> {
  try {
    await updatePinAuthorizationWorkspaceConfiguration(input);
    return true;
  } catch (error) {
    // Unpacks the cause, which says more than the general error around it. An error without a
    // cause is handed over as it is.
    handleSettingsError((error as Error).cause ?? error, __('Could not update pin switching settings.'), {
      area: 'pin-authorization',
    });
    return false;
  }
}

export function getPinSwitchingCardAction(config: PinSwitchingConfig | null | undefined) {
  // No configuration differs from a disabled one: the first needs the whole setup, the second just
  // has to be enabled.
  if (!config) return 'setup';
  return config.enabled ? 'edit' : 'enable';
}
