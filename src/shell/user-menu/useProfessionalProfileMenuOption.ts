import { useEffect, useRef, useState } from 'react';
import { withTimeout } from '#src/core/browser/timers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { ProfessionalProfileMenuOption } from './professionalProfile.graphql.ts';

/** The menu doesn't wait longer than this for a single entry. */
const PATIENCE = 1000;

/** Asks once per mount. Without an answer in time, the entry is left out. */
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
