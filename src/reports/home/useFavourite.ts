import { useRef, useState } from 'react';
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
  const lastWrite = useRef<Promise<unknown>>(Promise.resolve());
  // After saving, the service's answer counts again.
  if (wish?.isSaved && wish.isFavourite === isKnownFavourite) setWish(undefined);

  const change = (isFavourite: boolean) => () => {
    const next: Wish = { isFavourite, isSaved: false };
    const settle = (settled?: Wish) => setWish((latest) => (latest === next ? settled : latest));
    setWish(next);
    // One after another: on a slow line the second could arrive first.
    lastWrite.current = lastWrite.current
      .then(() =>
        writeReporting<unknown, { reportId: string }>(isFavourite ? addToFavourites : deleteFromFavourites, {
          reportId,
        }),
      )
      .then(
        () => settle({ isFavourite, isSaved: true }),
        (error: unknown) => {
          settle();
          appErrorHandler({ toastMessage: __('Failed to change your favorites.') })(error);
        },
      );
  };
  return {
    isFavourite: wish?.isFavourite ?? isKnownFavourite,
    addToFavourites: change(true),
    deleteFromFavourites: change(false),
  };
}
