/*
 * Keeps the calendar's query in the local storage under one key per account, so that people who
 * share a device don't get each other's.
 */
import * as v from 'valibot';
import { safeLocalStorage } from '#src/core/startup/localStorage.ts';
import { readStoredJson } from '#src/core/startup/storedJson.ts';
import { store } from '#src/core/store/store.ts';
import { userAccountSelectors } from './userAccountSelectors.ts';

const keyOf = (accountId: string) => `calendarParams:${accountId}`;
/**
 * Only texts are accepted as values: { page: 2 } can be saved but doesn't pass this check when it
 * is read.
 */
const PARAMS = v.record(v.string(), v.string());

/** The calendar's query when this person last had it open on this device. */
export const readSavedCalendarParams = (accountId: string) => readStoredJson(keyOf(accountId), PARAMS) ?? {};

export const saveCalendarParams = (accountId: string, params: object) =>
  void safeLocalStorage.set(keyOf(accountId), JSON.stringify(params));

/**
 * Reads the store once, so a view that calls it doesn't render again when the account changes.
 * Undefined without an account or a saved location.
 */
export function getLastCalendarLocationId(): string | undefined {
  const account = userAccountSelectors.getUserAccount(store.getState());
  return account ? readSavedCalendarParams(account.id).location_id : undefined;
}
