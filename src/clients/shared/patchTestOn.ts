import { PATCH_TEST_STATUS } from '#src/clients/wire.ts';

interface Tested {
  status?: string | null;
  /** "YYYY-MM-DD" */
  expirationDate?: string | null;
}

/** The patch test as it counts for a visit on that day. One that has run out by then counts as none, unless it failed. */
export const patchTestOn = <Test extends Tested>(test: Test | null | undefined, day: string): Test | null =>
  !test || (test.status !== PATCH_TEST_STATUS.FAILED && test.expirationDate && test.expirationDate < day)
    ? null
    : test;
