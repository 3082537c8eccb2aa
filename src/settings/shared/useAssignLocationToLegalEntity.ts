/*
 * Wraps the gateway mutation that assigns a location to a legal entity, so callers pass the bare
 * input and read the answer from `data`.
 */
import type { LegalEntities_AssignLocationInput } from '#src/core/graphql/types.ts';
import { useGatewayMutation } from '#src/core/graphql/gatewayHooks.ts';
import { settings_assignLocationToLegalEntity } from './assignLocation.graphql.ts';

export function useAssignLocationToLegalEntity() {
  const [{ data }, run] = useGatewayMutation(settings_assignLocationToLegalEntity);
  return {
    data,
    assignLocationToLegalEntity: (input: LegalEntities_AssignLocationInput) => run({ input }),
  };
}
