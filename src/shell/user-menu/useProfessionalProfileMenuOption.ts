import { useEffect, useRef, useState } from 'react';
import { withTimeout } from '#src/core/browser/timers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { ProfessionalProfileMenuOption } from './professionalProfile.graphql.ts';

/** Whoever opens the menu waits no longer for one entry of it. */
const PATIENCE = 1000;

/** Asks once for as long as it is mounted. Without an answer in time the entry stays away. */
export function useProfessionalProfileMenuOption({ pause = false } = {}) {
  const hasAsked = useRef(false);
  const [isOffered, setIsOffered] = useState<boolean>();
  useEffect(() => {
    if (pause || hasAsked.current) return;
    hasAsked.current = true;
    const answer = mainGraphqlClient
      .query(ProfessionalProfileMenuOption, {}, { requestPolicy: 'network-only' })
      .toPromise();
    withTimeout(answer, PATIENCE).then(
      ({ data }) => setIsOffered(data?.professionalProfileUserProfileMenuOptionVisible === true),
      () => setIsOffered(false),
    );
  }, [pause]);
  return {
    isFetching: !pause && isOffered === undefined,
    shouldDisplayProfessionalProfile: isOffered === true,
  };
}
