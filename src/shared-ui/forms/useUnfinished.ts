import { useEffect } from 'react';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { onApiEvent } from '#src/core/rest/apiEvents.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { onDataReset } from '#src/core/store/dataEpoch.ts';
import { store } from '#src/core/store/store.ts';
import { changedFields } from '#src/core/values/changedFields.ts';

/** Passwords, codes and card data are never kept. */
const SECRETS =
  '[type=password], [autocomplete*=password], [autocomplete=one-time-code], [autocomplete^=cc-]';
const SECRET_NAME = /password|^pin/i;

function withoutSecrets(values: object) {
  const shown = [...document.querySelectorAll<HTMLInputElement>(SECRETS)].map(
    ({ name }) => name.split('.')[0],
  );
  return Object.fromEntries(
    Object.entries(values).filter(([name]) => !shown.includes(name) && !SECRET_NAME.test(name)),
  );
}

interface OpenForm {
  personId: string;
  /** The names of its fields distinguish it from other forms at the same address. */
  names: string;
  readEntered: () => object;
}
const openForms = new Set<OpenForm>();

const currentPerson = () => userAccountSelectors.getUserAccountProfile(store.getState())?.id;
const placeOf = (names: string) => `${currentHistory().location.pathname} ${names}`;

/** What was entered when the session expired, by the forms' places. In memory only, so a reload ends it. */
let kept: { personId: string; forms: Map<string, object>; isSignedIn: boolean } | undefined;

// The page has only begun to leave: the forms are still there.
onApiEvent('unauthorized', () => {
  const [first] = openForms;
  if (!first) return;
  const forms = [...openForms].map(
    ({ names, readEntered }) => [placeOf(names), withoutSecrets(readEntered())] as const,
  );
  kept = { personId: first.personId, forms: new Map(forms), isSignedIn: false };
});

// The next sign-in resets the data once. After that, somebody has signed out or opened another workspace.
onDataReset(() => {
  if (kept?.isSignedIn) kept = undefined;
  else if (kept) kept.isSignedIn = true;
});

function takeBack(names: string, personId: string) {
  if (kept?.personId !== personId) kept = undefined;
  const place = placeOf(names);
  const entered = kept?.forms.get(place);
  kept?.forms.delete(place);
  return entered;
}

/** If the session expires while a form is open, the same person finds what they had entered after signing in again. */
export function useUnfinished<Values extends object>(
  initialValues: Values,
  readMine: () => Values,
  restore: (values: Values) => unknown,
) {
  const names = Object.keys(initialValues).join();
  const readEntered = useStableCallback(() => changedFields(initialValues, readMine()));
  const begin = useStableCallback(() => {
    const personId = currentPerson();
    // The forms of the sign-in itself.
    if (!personId) return undefined;
    const entered = takeBack(names, personId);
    if (entered) restore({ ...readMine(), ...entered });
    const form = { personId, names, readEntered };
    openForms.add(form);
    return () => void openForms.delete(form);
  });
  useEffect(() => begin(), [names, begin]);
}
