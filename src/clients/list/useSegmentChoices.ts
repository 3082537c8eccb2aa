/*
 * Reads the workspace's segment definitions, once as choices for the filter and once as
 * descriptions for chip tooltips.
 */
import { useClientQuery } from '#src/clients/loading/useClientQuery.ts';
import { WorkspaceSegmentDefinitions } from '#src/clients/segments/clientSegments.graphql.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { nodesOf } from '#src/core/graphql/answers.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import type { ChipValue } from '#src/shared-ui/filters/ActiveFilterChips.tsx';

export function useSegmentChoices() {
  const { data, ...state } = useClientQuery(WorkspaceSegmentDefinitions, {});
  // Stays undefined until there is data, so callers can tell waiting from an empty list.
  return { segments: data && nodesOf(data.segmentDefinitions), ...state };
}

/** The tooltip of a segment's chip. */
export function useSegmentFilterDescription() {
  const isOn = useFlag('KELTHOR_CLIENT_SEGMENT_FILTER_DESCRIPTION_TOOLTIP');
  // Paused while the flag is off, so no request is made for tooltips that wouldn't be shown.
  const [{ data }] = useGatewayQuery({
    query: WorkspaceSegmentDefinitions,
    variables: {},
    requestPolicy: 'cache-and-network',
    pause: !isOn,
  });
  // Gives undefined for other filters and for segments not found.
  return (key: string, value: ChipValue) =>
    isOn && key === 'segmentIds'
      ? nodesOf(data?.segmentDefinitions).find(({ id }) => id === String(value))?.description
      : undefined;
}
