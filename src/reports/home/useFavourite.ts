/*
 * Lays the person's latest wish over the known value, so that the star needn't wait for the
 * service. A click sets the wish first and then hands the write to `inTurn`. Success marks the
 * wish as saved, and a later render drops it once `isKnownFavourite` agrees.
 */
import { useState } from 'react';
import { useTurns } from '#src/core/hooks/useTurns.ts';
import { appErrorHandler } from '#src/core/notices/reportAndToastError.ts';
import { writeReporting } from '#src/reports/shared/reportingClient.ts';
import { __ } from '#src/reports/texts.ts';
import { addToFavourites, deleteFromFavourites } from './catalogue.graphql.ts';

interface Wish {
  isFavourite: boolean;
  isSaved: boolean;
}

/** The star of a report. It changes at once, and back if the service refuses. */
export function useFavourite(reportId: string, isKnownFavourite: boolean) {
  const [wish, setWish] = useState<Wish>();
  const inTurn = useTurns();
  // After saving, the service's answer counts again.
  if (wish?.isSaved && wish.isFavourite === isKnownFavourite) setWish(undefined);

  const change = (isFavourite: boolean) => () => {
    setWish({ isFavourite, isSaved: false });
    void inTurn(async (isLast) => {
      try {
        const document = isFavourite ? addToFavourites : deleteFromFavourites;
        await writeReporting<unknown, { reportId: string }>(document, { reportId });
        // Only the last turn may settle the wish: after a quick add and delete, the end of the add
        // must not overwrite the wish to delete.
        if (isLast()) setWish({ isFavourite, isSaved: true });
      } catch (error) {
        if (isLast()) setWish(undefined);
        appErrorHandler({ toastMessage: __('Your favorites couldn’t be changed. Please try again.') })(error);
      }
    });
  };
  return {
    isFavourite: wish?.isFavourite ?? isKnownFavourite,
    addToFavourites: change(true),
    deleteFromFavourites: change(false),
  };
}
