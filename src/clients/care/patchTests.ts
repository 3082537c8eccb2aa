/*
 * Holds the texts, colours and form values of patch tests, shared by the list, the icon and the
 * form. Status words become a text and a variant in one function, and records become complete form
 * values in another, so missing data gets the same defaults everywhere.
 */
import { __ } from '#src/clients/texts.ts';
import { PATCH_TEST_ORIGIN, PATCH_TEST_STATUS, type PatchTestStatus } from '#src/clients/wire.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';

export const PATCH_TEST_FORM_FIELDS = {
  TITLE: 'title',
  STATUS: 'status',
  PERFORMED_DATE: 'performedDate',
  PERFORMED_BY_EMPLOYEE_ID: 'performedByEmployeeId',
  ORIGIN: 'origin',
  DESCRIPTION: 'description',
} as const;

type Maybe<Value> = Value | null | undefined;

/**
 * Text and variant are chosen together so that they can't disagree. A null or unrecognised status
 * falls through to "Unknown" in neutral.
 */
export function patchTestDisplay(status: Maybe<string>) {
  if (status === PATCH_TEST_STATUS.PASSED) return { text: __('Passed'), variant: 'positive' } as const;
  if (status === PATCH_TEST_STATUS.FAILED) return { text: __('Failed'), variant: 'danger' } as const;
  if (status === PATCH_TEST_STATUS.PENDING) return { text: __('Pending'), variant: 'warning' } as const;
  return { text: __('Unknown'), variant: 'neutral' } as const;
}

/**
 * `||` also replaces an empty title, which the form allows.
 */
export const patchTestTitle = (title: Maybe<string>) => title || __('Patch test');
export const patchTestStatusText = (status: Maybe<string>) => patchTestDisplay(status).text;
export const patchTestStatusVariant = (status: Maybe<string>) => patchTestDisplay(status).variant;

/** `createdAt` is a day, or a moment on the business's clock. */
export function patchTestDateText(
  createdAt: Maybe<Parameters<typeof formatDate>[0]>,
  isExpired: boolean,
  confirmationRequired: boolean,
  expirationDate: Maybe<string>,
) {
  // A test that needs confirmation shows when it was added, whatever its expiry. Without
  // `createdAt` it falls through to the expiry text.
  if (confirmationRequired && createdAt) return __('Added %{date}', { date: formatDate(createdAt) });
  // The wording follows the `isExpired` flag; the date isn't compared with the clock here.
  return __('%{expirationStatus} %{date}', {
    expirationStatus: isExpired ? __('Expired') : __('Expires'),
    date: expirationDate ? formatDate(expirationDate) : '',
  });
}

export interface PatchTestValues {
  title: string;
  status: PatchTestStatus;
  /** "YYYY-MM-DD", or empty. */
  performedDate: string;
  /**
   * Empty when the performer is unknown.
   */
  performedByEmployeeId: string;
  origin: string;
  description: string;
}

/**
 * Takes a server record or just a few defaults, since every field may be missing or null. The
 * slice cuts a timestamp to its day, so "2026-03-03T09:00:00" becomes "2026-03-03", the form a
 * date field holds.
 */
export const patchTestToFormValues = (test: {
  [Name in keyof PatchTestValues]?: Maybe<PatchTestValues[Name]>;
}): PatchTestValues => ({
  title: test.title ?? '',
  status: test.status ?? PATCH_TEST_STATUS.PENDING,
  performedDate: test.performedDate?.slice(0, 10) ?? '',
  performedByEmployeeId: test.performedByEmployeeId ?? '',
  origin: test.origin ?? PATCH_TEST_ORIGIN.TEAM,
  description: test.description ?? '',
});
