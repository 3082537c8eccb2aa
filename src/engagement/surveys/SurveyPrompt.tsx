import { useState } from 'react';
import { ROUTE_PATHS } from '#src/accounts/access/routeTable.ts';
import { CONNECT_PATHS } from '#src/communication/paths.ts';
import { useDelayedFlag } from '#src/core/hooks/useDelayedFlag.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { useHintTurn } from '#src/shared-ui/highlights/useHintTurn.ts';
import { useQuietMoment } from '#src/shared-ui/highlights/useQuietMoment.ts';
import { isListedSurveySlug, SURVEY_PATHS } from '#src/engagement/paths.ts';
import { announcementsShared_activeSurveys, announcementsShared_dismissSurvey } from './surveys.graphql.ts';

const SurveyPromptCard = loadableWithRetry(() => import('./SurveyPromptCard.tsx'));

/** In milliseconds: people who have just arrived want to get something done first. */
const PATIENCE = 60_000;

/** Pages where a survey is already open, or where the card would cover the day or a message being written. */
const BUSY_PAGES = [SURVEY_PATHS.ROOT, ROUTE_PATHS.CALENDAR, CONNECT_PATHS.ROOT];

/** Offers the platform's survey in a quiet moment. Until then the server isn't asked for one. */
export default function SurveyPrompt() {
  const hasSettledIn = useDelayedFlag(PATIENCE);
  const isBusy = useLocationValue(({ pathname }) => BUSY_PAGES.some((page) => pathname.startsWith(page)));
  const [isDue, setIsDue] = useState(false);
  const [isOver, setIsOver] = useState(false);
  useQuietMoment(() => setIsDue(true), hasSettledIn && !isDue && !isBusy);

  const { data } = useNewestQuery(announcementsShared_activeSurveys, isDue ? {} : undefined);
  const id = data?.activeSurveys.map((survey) => survey.id).find(isListedSurveySlug);
  const isOnTurn = useHintTurn({ isWanted: id !== undefined && !isOver && !isBusy });
  if (!id || !isOnTurn) return null;

  function dismiss(input: { id: string }) {
    setIsOver(true);
    void mainGraphqlClient.mutation(announcementsShared_dismissSurvey, { input }).toPromise();
  }
  return (
    <AsideBoundary>
      <SurveyPromptCard id={id} onLeave={() => setIsOver(true)} onDismiss={() => dismiss({ id })} />
    </AsideBoundary>
  );
}
