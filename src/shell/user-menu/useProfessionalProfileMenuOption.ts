import { useEffect, useRef, useState } from 'react';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { ProfessionalProfileMenuOption } from './professionalProfile.graphql.ts';

/** Asks once for as long as it is mounted. Without an answer the entry stays away. */
export function useProfessionalProfileMenuOption({ pause = false } = {}) {
  const hasAsked = useRef(false);
  const [isOffered, setIsOffered] = useState<boolean>();
  useEffect(() => {
    if (pause || hasAsked.current) return;
    hasAsked.current = true;
    void mainGraphqlClient
      .query(ProfessionalProfileMenuOption, {}, { requestPolicy: 'network-only' })
      .then(({ data }) => setIsOffered(data?.professionalProfileUserProfileMenuOptionVisible === true));
  }, [pause]);
  return {
    isFetching: !pause && isOffered === undefined,
    shouldDisplayProfessionalProfile: isOffered === true,
  };
}
