/*
 * Opens the rating dialog at a quiet moment after a sale, if the server has said that this person
 * may be asked. The sold event calls rateTheApp, which uses up the stored permission and calls the
 * trigger registered here. That moves the state from idle to waiting, useQuietMoment moves it on
 * to open, and closing the dialog returns it to idle.
 */
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { orderChanges } from '#src/core/entities/orderChanges.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { useQuietMoment } from '#src/shared-ui/highlights/useQuietMoment.ts';
import { UserRatingPrompt } from './rating.graphql.ts';
import { rateTheApp } from './rateTheApp.ts';

const RatingDialog = loadableWithRetry(() => import('./RatingDialog.tsx'));

/** Asks the server once for each person whether they may be asked for a rating. Without an answer, nobody is. */
function RateTheAppEligibilityLoader() {
  const userId = useSelector(userAccountSelectors.getUserAccountProfile)?.id;
  useEffect(() => {
    if (!userId) return undefined;
    // An answer that arrives after the user has changed, or after unmounting, belongs to somebody
    // else and must not overwrite the stored permission.
    let isCurrent = true;
    void queryAnew(UserRatingPrompt, {}).then(({ data }) => {
      if (isCurrent) rateTheApp.setIsEligible(data?.userRatingPrompt.isEligible ?? false);
    });
    return () => {
      isCurrent = false;
    };
  }, [userId]);
  return null;
}

/** After a sale, once the person is done with it. */
export default function RateTheApp() {
  const [state, setState] = useState<'idle' | 'waiting' | 'open'>('idle');
  useEffect(() => {
    // Registered before the subscription, so that a sale finds this component's trigger in place.
    rateTheApp.registerRateTheAppModalTrigger(() => setState('waiting'));
    return orderChanges.on('sold', rateTheApp.attemptToDisplayTheRateTheAppModal);
  }, []);
  useQuietMoment(() => setState('open'), state === 'waiting');
  return (
    <>
      <RateTheAppEligibilityLoader />
      {state === 'open' && (
        <AsideBoundary>
          <RatingDialog onClose={() => setState('idle')} />
        </AsideBoundary>
      )}
    </>
  );
}
