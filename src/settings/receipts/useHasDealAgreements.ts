import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { settings_dealAgreements } from './business.graphql.ts';

/** False until the answer is there, and after a failure. */
export function useHasDealAgreements() {
  const { data: answer } = useLoadOnMount(() =>
    mainGraphqlClient.query(settings_dealAgreements, { first: 10 }).toPromise(),
  );
  return Boolean(answer?.data?.dealAgreements.pageInfo.startCursor);
}
