import { createPath } from 'history';
import { useEffect } from 'react';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { onApiEvent } from '#src/core/rest/apiEvents.ts';
import { currentHistory } from '#src/core/routing/history.ts';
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

interface OpenWork {
  personId: string;
  /** Distinguishes it from other work at the same address. */
  name: string;
  readEntered: () => object | undefined;
}
const openWork = new Set<OpenWork>();

/** A person in one business: what they had entered there doesn't belong into another one. */
function currentPerson() {
  const state = store.getState();
  const { getCurrentWorkspaceEmployee, getUserAccountProfile } = userAccountSelectors;
  return (getCurrentWorkspaceEmployee(state) ?? getUserAccountProfile(state))?.id;
}
const placeOf = (name: string) => `${currentHistory().location.pathname} ${name}`;

/** What people had entered when their session ended or a colleague took over. In memory only, so a reload ends it. */
const kept = new Map<string, { address?: string; work: Map<string, object> }>();

/** Call it while the pages are still there. */
export function keepUnfinished() {
  const work = new Map<string, object>();
  for (const { name, readEntered } of openWork) {
    const entered = readEntered();
    if (entered) work.set(placeOf(name), entered);
  }
  const [first] = openWork;
  if (first && work.size) kept.set(first.personId, { address: createPath(currentHistory().location), work });
}

/** Where somebody who comes back had left something unfinished. */
export function takeUnfinishedAddress(personId: string) {
  const mine = kept.get(personId);
  const address = mine?.address;
  if (mine) mine.address = undefined;
  return address;
}

// The page has only begun to leave: the forms are still there.
onApiEvent('unauthorized', keepUnfinished);
moduleRegistry.eventBus.on('user-logout', () => kept.clear());

/**
 * If the session ends or a colleague enters their PIN, the same person finds what they had entered when they are back.
 * `readEntered` returns nothing if there is nothing to lose.
 */
export function useKeptWork<Work extends object>(
  name: string,
  readEntered: () => Work | undefined,
  restore: (entered: Work) => unknown,
) {
  const read = useStableCallback(readEntered);
  const begin = useStableCallback(() => {
    const personId = currentPerson();
    // The forms of the sign-in itself.
    if (!personId) return undefined;
    const place = placeOf(name);
    const begun = kept.get(personId);
    const entered = begun?.work.get(place) as Work | undefined;
    if (begun && entered) {
      begun.work.delete(place);
      // They have found it by themselves, as after signing in again.
      begun.address = undefined;
      restore(entered);
    }
    const mine = { personId, name, readEntered: read };
    openWork.add(mine);
    return () => void openWork.delete(mine);
  });
  useEffect(() => begin(), [name, begin]);
}

/** The same for the fields of a form. */
export function useUnfinished<Values extends object>(
  initialValues: Values,
  readMine: () => Values,
  restore: (values: Values) => unknown,
) {
  useKeptWork(
    Object.keys(initialValues).join(),
    () => {
      const entered = withoutSecrets(changedFields(initialValues, readMine()));
      return Object.keys(entered).length ? entered : undefined;
    },
    (entered) => restore({ ...readMine(), ...entered }),
  );
}
