import { useState } from 'react';
import { appErrorHandler } from '#src/core/notices/reportAndToastError.ts';
import { writeReporting } from '#src/reports/shared/reportingClient.ts';
import { __ } from '#src/reports/texts.ts';
import { addToFavourites, deleteFromFavourites } from './catalogue.graphql.ts';

/** The star of a report. It changes at once, and back if the service refuses. */
export function useFavourite(reportId: string, isKnownFavourite: boolean) {
  const [wish, setWish] = useState<{ before: boolean; isFavourite: boolean }>();
  const change = (isFavourite: boolean) => () => {
    setWish({ before: isKnownFavourite, isFavourite });
    writeReporting<unknown, { reportId: string }>(isFavourite ? addToFavourites : deleteFromFavourites, {
      reportId,
    }).catch((error: unknown) => {
      setWish(undefined);
      appErrorHandler({ toastMessage: __('Failed to change your favorites.') })(error);
    });
  };
  return {
    // What the service says later holds.
    isFavourite: wish?.before === isKnownFavourite ? wish.isFavourite : isKnownFavourite,
    addToFavourites: change(true),
    deleteFromFavourites: change(false),
  };
}
