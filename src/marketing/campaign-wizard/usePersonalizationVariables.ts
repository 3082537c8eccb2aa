/*
 * Queries the personalization variables while their flag is on and wraps them in a
 * TextVariableSet; callers get the empty set whenever there are none to use.
 */
import { useEffect, useMemo } from 'react';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { EMPTY_TEXT_VARIABLE_SET, TextVariableSet } from '#src/shared-ui/rich-text/textVariables.ts';
import { PersonalizationVariables } from './personalizationVariables.graphql.ts';

/** The variables that a text can use for each client. If they can't be read, the words between hyphens stay. */
export function usePersonalizationVariables() {
  const isOn = useFlag('FANTROS_BLAST_PERSONALISATION_FE');
  const [{ data, error, fetching }] = useGatewayQuery({
    query: PersonalizationVariables,
    variables: {},
    pause: !isOn,
  });
  useEffect(() => {
    if (error) reportError(error, { action: 'fetch-personalization-variables' }, { area: 'blast-marketing' });
  }, [error]);
  // With the flag off nothing counts, even if the query still holds data from before it was
  // paused.
  const variables = isOn ? data?.personalizationVariables.variables : undefined;
  // Keeps the same set between renders until the list changes, so callers can depend on its
  // identity.
  const personalizationVariables = useMemo(
    () => (variables ? new TextVariableSet(variables) : EMPTY_TEXT_VARIABLE_SET),
    [variables],
  );
  return { personalizationVariables, fetching };
}
