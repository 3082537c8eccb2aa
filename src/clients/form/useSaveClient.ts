/*
 * Saves the client form, for a new client as well as for an existing one. A submit runs in a fixed
 * order: the duplicate check may put a question to the user, then the values go out as a create or
 * a patch, and then the other screens and the caller are told. Two refs carry state from one press
 * of the button to the next: one holds the details that need no further check, the other the
 * client to patch. Once the second is set, later presses no longer create anybody.
 */
import { type RefObject, useRef, useState } from 'react';
import { notifyClientCreated, notifyClientUpdated } from '#src/clients/data/customerContext.ts';
import { clientName } from '#src/clients/shared/clientWords.ts';
import { customersApi, readCustomerV2, searchCustomers } from '#src/clients/shared/customersApi.ts';
import { reportCustomersError } from '#src/clients/loading/reportCustomersError.ts';
import type { CustomerDetails } from '#src/clients/shared/CustomerV2.ts';
import {
  customerSearchResultSelectors,
  customerV2Selectors,
} from '#src/clients/shared/customerV2Selectors.ts';
import { __ } from '#src/clients/texts.ts';
import type { CustomerAttributes } from '#src/clients/wire.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { EarlierWriteArrivedError } from '#src/core/graphql/writeKeys.ts';
import { mapApiErrorsToFormErrors } from '#src/core/json-api/formErrors.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { store } from '#src/core/store/store.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { CONTACT_NUMBER_ERRORS } from './clientFormRules.ts';
import { changesOver, type ClientFormValues, toAttributes, trackAttributes } from './clientFormValues.ts';
import { checkClientDuplicates, describeDuplicates } from './duplicates.ts';

interface Saved {
  customerId: string;
  action: 'created' | 'updated';
  /** Tells the other screens. */
  saveCustomerContext?: boolean;
  customSuccessMessage?: string;
}

/**
 * With only an id and an action this does nothing: other screens hear of the save only with
 * `saveCustomerContext`, and a toast needs a message.
 */
export function notifyClientSaved({
  customerId,
  action,
  saveCustomerContext = false,
  customSuccessMessage,
}: Saved) {
  if (saveCustomerContext) (action === 'created' ? notifyClientCreated : notifyClientUpdated)(customerId);
  if (customSuccessMessage) toastService.addSuccessToast(customSuccessMessage);
}

/**
 * A function, so the messages are translated when an error is mapped. The server has one birthday
 * attribute where the form has three inputs, so its error is shown at the day.
 */
const errorPlaces = () => [
  {
    field: 'contactNumber',
    code: 'invalid-contact-number',
    message: CONTACT_NUMBER_ERRORS['invalid-contact-number'](),
  },
  {
    field: 'additionalContactNumber',
    code: 'invalid-additional-contact-number',
    message: CONTACT_NUMBER_ERRORS['invalid-additional-contact-number'](),
  },
  { field: 'firstName', jsonPointer: '/data/attributes/first-name' },
  { field: 'lastName', jsonPointer: '/data/attributes/last-name' },
  { field: 'email', jsonPointer: '/data/attributes/email' },
  { field: 'birthdayDay', jsonPointer: '/data/attributes/birthday' },
];

/** Allows for a difference between the device's clock and the server's. */
const CLOCK_TOLERANCE = 5 * 60_000;

/**
 * Looks for the client whom a create with a lost answer may have added. The search runs by full
 * name, newest first, and asks for one result. If the form was opened at 10:00, a client created
 * at 9:55 or later counts as new. The first name must then match exactly, while the last name only
 * goes into the query.
 */
async function findAddedSince(since: number, { firstName, lastName }: CustomerAttributes) {
  const query = fullNameOf({ firstName, lastName });
  const { ids } = await searchCustomers({ query, sortBy: 'created-at', sortOrder: 'desc', limit: 1 });
  const [latest] = customerSearchResultSelectors.getCustomerV2SearchResults(store.getState(), ids);
  const isNew = latest && Date.parse(latest.createdAt) >= since - CLOCK_TOLERANCE;
  return isNew && latest.firstName === firstName ? latest.id : undefined;
}

interface SaveOptions {
  customerId: string | undefined;
  /** The latest stored values. */
  newest: RefObject<ClientFormValues>;
  onSaved: (customer: CustomerDetails) => unknown;
  /** Called instead if it turns out that the new client is somebody whom the business knows. */
  onKnown?: (customer: CustomerDetails) => unknown;
}

/** The form's `onSubmit`. It first warns about duplicates, and never creates a second client after a lost answer. */
export function useSaveClient({ customerId, newest, onSaved, onKnown = onSaved }: SaveOptions) {
  // `Date.now` is passed uncalled, so React keeps the time of the first render. It is the lower
  // limit for finding a client added by this form.
  const [openedAt] = useState(Date.now);
  // Details that have been checked aren't checked again: after a lost answer, the new client would be reported as their
  // own duplicate.
  const cleared = useRef(
    new Set(
      [toAttributes(newest.current)].flatMap((known) =>
        customerId ? [known.email, known.contactNumber] : [],
      ),
    ),
  );
  // Also set once a new client exists. If what follows fails, pressing the button again changes them.
  const stored = useRef(
    customerId
      ? { id: customerId, changesOf: (values: ClientFormValues) => changesOver(newest.current, values) }
      : undefined,
  );
  // Gets the values of the attempt whose answer was lost. Tracking starts from those and not from
  // what the form holds now, because they are what the found client was created with.
  const withKey = useIdempotencyKey(async (lost: ClientFormValues) => {
    const id = await findAddedSince(openedAt, toAttributes(lost));
    if (id) stored.current = { id, changesOf: trackAttributes(lost) };
    return Boolean(id);
  });

  // The client is read first because `onKnown` gets the record from the store. If reading fails,
  // the error is reported and `onKnown` isn't called.
  async function goOnWith(id: string) {
    try {
      await readCustomerV2(id);
    } catch (error) {
      return reportCustomersError(error);
    }
    await onKnown(customerV2Selectors.getCustomerV2(store.getState(), id)!);
  }

  async function isWanted({ email, contactNumber }: CustomerAttributes) {
    // Cleared details become null. If only the phone number of an existing client was changed,
    // only that number is checked, and if nothing is left, no request is made.
    const [newEmail, newNumber] = [email, contactNumber].map((detail) =>
      cleared.current.has(detail) ? null : detail,
    );
    const found = (newEmail || newNumber) && (await checkClientDuplicates(newEmail, newNumber, customerId));
    const content = found && describeDuplicates(found);
    if (content) {
      // If the two details belong to different clients, the one with the phone number is offered.
      // The text is only filled when there is at least one match, so `email` is set whenever
      // `contactNumber` isn't.
      const known = found.contactNumber ?? found.email!;
      let chosenId: string | undefined;
      const question = confirm({
        title: __('This client may already exist'),
        content,
        ctaLabel: __('Save anyway'),
        // A client who is being edited stays open.
        ...(!stored.current && {
          cancelLabel: __('Continue with %{name}', { name: clientName(known) }),
          onCancel: () => (chosenId = known.id),
        }),
      });
      // `allSettled` turns a rejected question into a value instead of an exception. Every
      // rejection stops the save, and `chosenId` is only set if `onCancel` ran.
      if ((await Promise.allSettled([question]))[0].status === 'rejected') {
        // Only while the form is being saved may it be left without a question.
        if (chosenId) await goOnWith(chosenId);
        return false;
      }
    }
    // Also reached after "Save anyway" and after a check that failed. A refused question returns
    // earlier, so the same details raise it again at the next press.
    cleared.current.add(email).add(contactNumber);
    return true;
  }

  async function send(values: ClientFormValues): Promise<string> {
    // Tests `stored` and not `customerId`, because a new client created by an earlier press must
    // be patched too.
    if (stored.current) {
      const { id, changesOf } = stored.current;
      await customersApi.patchCustomerV2(id, {
        data: { type: 'customers', id, attributes: changesOf(values) },
      });
      return id;
    }
    const { body } = await withKey(values, (idempotencyKey) =>
      customersApi.createCustomerV2({
        data: { type: 'customers', attributes: { ...toAttributes(values), idempotencyKey } },
      }),
    );
    stored.current = { id: body.data.id, changesOf: trackAttributes(values) };
    return body.data.id;
  }

  return async (values: ClientFormValues, { setErrors }: FormHelpers<ClientFormValues>) => {
    if (!(await isWanted(toAttributes(values)))) return;
    let id: string;
    try {
      id = await send(values);
    } catch (error) {
      // The client already exists, so pressing the button again changes them.
      if (!(error instanceof EarlierWriteArrivedError))
        setErrors(mapApiErrorsToFormErrors(error, { fields: errorPlaces() }));
      return;
    }
    // The action follows `customerId`, so a new client who took a second press to save is still
    // announced as created.
    notifyClientSaved({
      customerId: id,
      action: customerId ? 'updated' : 'created',
      saveCustomerContext: true,
      customSuccessMessage: customerId ? __('Client updated') : __('Client added'),
    });
    await onSaved(customerV2Selectors.getCustomerV2(store.getState(), id)!);
  };
}
