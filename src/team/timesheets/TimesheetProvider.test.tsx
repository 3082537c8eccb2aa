/*
 * Runs TimesheetProvider in a React root against a stubbed fetch and checks what clocking out does
 * to the timesheet. A test fills answers, calls clockOut and then looks at the context value that
 * View has copied into a variable. An operation without an entry in answers makes the stubbed
 * fetch reject.
 */
import { act, useEffect } from 'react';
import { createRoot, type Root } from 'react-dom/client';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { TIMESHEET_ERRORS, TIMESHEET_STATUSES } from '#src/team/wire.ts';
import type { Timesheet } from './Timesheet.ts';
import { TimesheetProvider, useTimesheet } from './TimesheetProvider.tsx';

// Hoisted code runs before the imports, so the address is set by the time the imported modules are
// evaluated.
vi.hoisted(() => Object.assign(window, { BRAMTIC_VARS: { TIMESHEETS_API_URL: 'http://localhost/api' } }));

const ON_SHIFT: Timesheet = {
  timesheetId: '3-1-20260319',
  status: TIMESHEET_STATUSES.ClockedIn,
  employeeId: '3',
  locationId: '1',
  providerId: '5',
  clockInDate: '2026-03-19',
  clockInTime: '09:00:00',
  clockOutDate: null,
  clockOutTime: null,
  scheduledShiftDate: null,
  scheduledShiftStartTime: null,
  scheduledShiftEndTime: null,
  paymentStatus: null,
  breaks: [],
};
const GONE_HOME = { ...ON_SHIFT, status: TIMESHEET_STATUSES.ClockedOut };

let root: Root;
let timesheet: ReturnType<typeof useTimesheet>;
/** The service's answers, by operation. */
let answers: Record<string, () => Response>;
const sent = vi.fn<(operation: string, input: object) => void>();

function View() {
  const current = useTimesheet();
  // Without a dependency list the effect runs after each render of View, so the variable follows
  // the newest context value.
  useEffect(() => {
    timesheet = current;
  });
  return null;
}

beforeEach(async () => {
  // React warns about calls to act unless this flag is set.
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  vi.stubGlobal('fetch', async (_url: string, { body }: { body: string }) => {
    const { operationName, variables } = JSON.parse(body);
    // Recorded before the answer is made, so attempts that fail are counted too.
    sent(operationName, variables.input);
    return answers[operationName]!();
  });
  // The mock is shared by the tests. Without this, clock-outs from earlier tests would add to the
  // two that are counted below.
  sent.mockClear();
  root = createRoot(document.createElement('div'));
  await act(async () =>
    root.render(
      <TimesheetProvider timesheetData={ON_SHIFT} locationId="1">
        <View />
      </TimesheetProvider>,
    ),
  );
});
afterEach(() => act(async () => root.unmount()));

/** Clocks out and shows the result. */
async function clockOut() {
  let outcome: unknown = 'done';
  await act(async () => {
    // The error is caught inside act and handed back as a value, so a test can examine it. The
    // outcome stays 'done' if onClockOut resolves.
    await timesheet.onClockOut({ timesheetId: ON_SHIFT.timesheetId }).catch((error: unknown) => {
      outcome = error;
    });
  });
  return outcome;
}

test('whoever has clocked out sees what the service has kept', async () => {
  answers = { clockOut: () => Response.json({ data: { clockOut: { timesheet: GONE_HOME } } }) };
  expect(await clockOut()).toBe('done');
  expect(timesheet).toMatchObject({ clockOutSuccess: true, timesheet: { status: 'CLOCKED_OUT' } });
});

test('after a failure the timesheet is as it was, and a second attempt has the same key', async () => {
  answers = {
    clockOut: () => new Response('', { status: 500 }),
    currentTimesheet: () => Response.json({ data: { currentTimesheet: ON_SHIFT } }),
  };
  expect(await clockOut()).toBeInstanceOf(Error);
  expect(timesheet).toMatchObject({ clockOutSuccess: false, timesheet: { status: 'CLOCKED_IN' } });
  await clockOut();
  // Keeps the input of each clockOut request as text and leaves out the reads of currentTimesheet.
  // Two entries with one distinct text mean that the second attempt sent exactly the same input.
  const keys = sent.mock.calls.flatMap(([name, input]) => (name === 'clockOut' ? JSON.stringify(input) : []));
  expect(keys).toHaveLength(2);
  expect(new Set(keys).size).toBe(1);
});

test('only the answer was lost: it is done', async () => {
  answers = {
    clockOut: () => new Response('', { status: 500 }),
    currentTimesheet: () => Response.json({ data: { currentTimesheet: GONE_HOME } }),
  };
  // The request itself fails with status 500, but the timesheet read afterwards is already clocked
  // out, so the action counts as a success.
  expect(await clockOut()).toBe('done');
  expect(timesheet).toMatchObject({ clockOutSuccess: true, timesheet: { status: 'CLOCKED_OUT' } });
});

test('a refusal for the distance names it, and changes nothing', async () => {
  const error = { message: TIMESHEET_ERRORS.TOO_FAR, extensions: { distanceMeters: 500 } };
  // The response has status 200, so the refusal arrives as a GraphQL error and not as a failed
  // request.
  answers = { clockOut: () => Response.json({ errors: [error] }) };
  expect(await clockOut()).toMatchObject(error);
  // Compares identity: the state still holds the very object that was passed in, not an equal one
  // from a new read.
  expect(timesheet.timesheet).toBe(ON_SHIFT);
});
