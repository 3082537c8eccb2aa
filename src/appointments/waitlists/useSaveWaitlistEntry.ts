/*
 * Saves a waitlist entry under an idempotency key and tells the person how it went. The hook
 * remembers which key each save was sent with, so that after a lost answer it can ask the server
 * whether the entry was created after all. Failures don't reject: the returned function resolves
 * to undefined instead of an id.
 */
import { useState } from 'react';
import type { CombinedError } from 'urql';
import { __ } from '#src/appointments/texts.ts';
import { getGraphqlErrorToastMessage } from '#src/core/graphql/getGraphqlErrorToastMessage.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import type { saveWaitlistEntryMutationVariables } from '#src/core/graphql/types.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { EarlierWriteArrivedError } from '#src/core/graphql/writeKeys.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { saveWaitlistEntry, waitlistHasCreatedWithKey } from './waitlist.graphql.ts';
import { handleWaitlistError } from './waitlistEntries.ts';

/**
 * What the caller supplies; the hook adds the id and the key itself.
 */
type Save = Omit<saveWaitlistEntryMutationVariables['input'], 'idempotencyKey' | 'id'>;

const failureText = (error?: CombinedError) =>
  getGraphqlErrorToastMessage({
    error,
    fallbackMessage: __('The waitlist entry couldn’t be saved. Please try again.'),
    codeMessages: {
      ENTRY_CLOSED: __('This waitlist entry has already been booked or deleted.'),
      BUNDLE_OUTDATED: __('This bundle has changed. Please remove it and add it again.'),
      CUSTOMER_DELETED: __('This client has been deleted. Choose another one.'),
      EMPLOYEE_NOT_AT_LOCATION: __('One of the team members doesn’t work at this location.'),
      SERVICE_NOT_OFFERED: __('One of the services isn’t offered at this location.'),
    },
  }).toastMessage;

/**
 * Returns the function that saves a new entry, or the one with this id. It shows the result and returns the entry's id.
 */
export function useSaveWaitlistEntry(id?: string) {
  // Maps the JSON of a save to its key. Creating it in useState keeps the same map across renders.
  const [sentKeys] = useState(() => new Map<string, string>());
  const withKey = useIdempotencyKey(async (lost: Save) => {
    // Saving a change again does no harm, so nothing has to be checked.
    if (id) return false;
    // Found only if the lost save serializes exactly as it did when sent, property order included.
    const idempotencyKey = sentKeys.get(JSON.stringify(lost))!;
    const { data, error } = await queryAnew(waitlistHasCreatedWithKey, { idempotencyKey });
    // An unanswered check must not pass for "not created", which could lead to a second entry.
    if (!data) throw error;
    return data.hasCreated;
  });

  return async (save: Save): Promise<string | undefined> => {
    try {
      const { data, error } = await withKey(save, (idempotencyKey) => {
        // Stored before the request goes out, so the key is known even if no answer comes back.
        sentKeys.set(JSON.stringify(save), idempotencyKey);
        return mainGraphqlClient
          .mutation(saveWaitlistEntry, { input: { ...save, id, idempotencyKey } })
          .toPromise();
      });
      const savedId = data?.saveWaitlistEntry?.waitlistEntry.id;
      if (savedId)
        toastService.addSuccessToast(id ? __('Waitlist entry updated') : __('Added to the waitlist'));
      else handleWaitlistError(error, failureText(error));
      return savedId;
    } catch (error) {
      // An EarlierWriteArrivedError shows no failure message, but the caller still gets undefined.
      if (!(error instanceof EarlierWriteArrivedError)) handleWaitlistError(error, failureText());
      return undefined;
    }
  };
}
