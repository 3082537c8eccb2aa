/*
 * Carries out clock actions and tells the screen how they went. Each handler describes its action
 * as a `Step`, and `act` runs it: it sends the request with an idempotency key, then hands the
 * resulting `Change` to the keeper of the timesheet. If the request fails, `act` reloads the
 * timesheet and lets `hasHappened` decide whether the action took effect anyway. Progress and
 * success are shared state, so they describe the latest action rather than each one separately.
 */
import { useState } from 'react';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import type {
  clockInMutationVariables,
  clockOutMutationVariables,
  endBreakMutationVariables,
  startBreakMutationVariables,
  startScheduledBreakMutationVariables,
  TimesheetBreakRecordFragment,
  TimesheetRecordFragment,
} from '#src/core/graphql/types.ts';
import { tellStaffService } from '#src/team/data/staffServices.ts';
import {
  addTimesheetBreak,
  isClockedOut,
  isOnShift,
  ongoingBreaks,
  replaceTimesheetBreak,
  type Timesheet,
  toTimesheet,
  toTimesheetBreak,
} from './Timesheet.ts';
import { getOriginalError, isTooFarError } from './timesheetErrors.ts';
import * as documents from './timesheets.graphql.ts';

type ClockAction = 'clockIn' | 'clockOut' | 'startBreak' | 'startScheduledBreak' | 'endBreak';
/**
 * Takes the timesheet as it is when the change is applied, so an answer about one break doesn't
 * undo what has changed meanwhile.
 */
type Change = (now: Timesheet | null) => Timesheet | null;
type WithEmoji<Input> = Input & { breakTypeEmoji?: string };

/**
 * Clocking in and out answer with a whole timesheet, which replaces the current one whatever that
 * was.
 */
const becomes = (sent: TimesheetRecordFragment): Change => {
  const timesheet = toTimesheet(sent);
  return () => timesheet;
};
/**
 * Break actions answer with the break alone, so it is merged into the current timesheet. If there
 * is none, it stays null.
 */
const withBreak =
  (change: typeof addTimesheetBreak, sent: TimesheetBreakRecordFragment): Change =>
  (now) =>
    now && change(now, toTimesheetBreak(sent));

interface Keeper {
  /** The workspace that keeps the timesheet. */
  providerId: string | undefined;
  change: (change: Change) => void;
  /** Reloads the timesheet. */
  reload: () => Promise<Timesheet | null>;
}

interface Step {
  action: ClockAction;
  input: object;
  send: (idempotencyKey: string) => Promise<Change>;
  /** Called if no answer came: the action may have been carried out all the same, or by another device. */
  hasHappened: (now: Timesheet) => boolean;
}

const isOnBreak = (breakId: string) => (now: Timesheet) =>
  ongoingBreaks(now).some((item) => item.breakId === breakId);

/**
 * Clocking in and out, and breaks. Each action rejects if it wasn't carried out. Either way the timesheet then shows
 * the service's state.
 */
export function useClockActions({ providerId, change, reload }: Keeper) {
  // Holds one action, so at most one of the success flags below is true.
  const [done, setDone] = useState<ClockAction>();
  const [underWay, setUnderWay] = useState<ClockAction>();
  const [startBreakEmoji, setStartBreakEmoji] = useState<string>();
  const withKey = useIdempotencyKey<object>(() => false);
  const context = { __pid: providerId };

  async function act({ action, input, send, hasHappened }: Step) {
    // Cleared first, so that an earlier success doesn't show during this action or after it fails.
    setDone(undefined);
    setUnderWay(action);
    try {
      // The action is part of the keyed input, since starting and ending a scheduled break can
      // name the same `breakId`.
      change(await withKey({ action, input }, send));
    } catch (error) {
      // Being too far away is a refusal, so there is no doubt to settle by reloading.
      if (isTooFarError(error)) throw getOriginalError(error);
      // A failed reload becomes null, so the caller gets the action's own error and not the
      // reload's.
      const now = await reload().catch(() => null);
      // If a clock-in's answer is lost but the reloaded timesheet is a new one on shift, nothing
      // is thrown and the action ends as a success.
      if (!now || !hasHappened(now)) throw error;
    } finally {
      // Runs after a failure too, while `setDone` below is reached only if nothing was thrown.
      setUnderWay(undefined);
    }
    setDone(action);
  }

  return {
    startBreakEmoji,
    clockInSuccess: done === 'clockIn',
    clockOutSuccess: done === 'clockOut',
    startBreakSuccess: done === 'startBreak',
    startScheduledBreakSuccess: done === 'startScheduledBreak',
    endBreakSuccess: done === 'endBreak',
    fetchingEndBreak: underWay === 'endBreak',

    onClockIn: (sent: clockInMutationVariables['input']) =>
      act({
        action: 'clockIn',
        input: sent,
        // The id must differ from `afterTimesheetId`, or the earlier timesheet could pass for the
        // new one. Clocked out counts too, as the new shift may be over by the time of the reload.
        hasHappened: (now) =>
          now.timesheetId !== sent.afterTimesheetId && (isOnShift(now) || isClockedOut(now)),
        async send(idempotencyKey) {
          // The key is added only here, so `withKey` is given the input without it.
          const input = { ...sent, idempotencyKey };
          const answer = await tellStaffService('timesheets', documents.clockIn, { input }, context);
          return becomes(answer.clockIn.timesheet);
        },
      }),

    onClockOut: (sent: clockOutMutationVariables['input']) =>
      act({
        action: 'clockOut',
        input: sent,
        // After midnight, the current timesheet is that of the new day.
        hasHappened: (now) => now.timesheetId !== sent.timesheetId || isClockedOut(now),
        async send(idempotencyKey) {
          const input = { ...sent, idempotencyKey };
          const answer = await tellStaffService('timesheets', documents.clockOut, { input }, context);
          return becomes(answer.clockOut.timesheet);
        },
      }),

    onStartBreak({ breakTypeEmoji, ...sent }: WithEmoji<startBreakMutationVariables['input']>) {
      // The emoji is kept for display only and is left out of `sent`. It is set before the
      // request, so it can be shown while that is under way.
      setStartBreakEmoji(breakTypeEmoji || undefined);
      return act({
        action: 'startBreak',
        input: sent,
        // A break that is just being started has no id to look for yet, so any ongoing one of the
        // same type counts.
        hasHappened: (now) =>
          ongoingBreaks(now).some(({ breakType }) => breakType.breakTypeId === sent.breakTypeId),
        async send(idempotencyKey) {
          const input = { ...sent, idempotencyKey };
          const answer = await tellStaffService('timesheets', documents.startBreak, { input }, context);
          return withBreak(addTimesheetBreak, answer.startBreak.break);
        },
      });
    },

    onStartScheduledBreak({
      breakTypeEmoji,
      ...sent
    }: WithEmoji<startScheduledBreakMutationVariables['input']>) {
      setStartBreakEmoji(breakTypeEmoji || undefined);
      return act({
        action: 'startScheduledBreak',
        input: sent,
        hasHappened: isOnBreak(String(sent.breakId)),
        async send(idempotencyKey) {
          const input = { ...sent, idempotencyKey };
          const answer = await tellStaffService(
            'timesheets',
            documents.startScheduledBreak,
            { input },
            context,
          );
          // The scheduled break is already in the timesheet, so it is replaced and not added a
          // second time.
          return withBreak(replaceTimesheetBreak, answer.startScheduledBreak.break);
        },
      });
    },

    onEndBreak: (sent: endBreakMutationVariables['input']) =>
      act({
        action: 'endBreak',
        input: sent,
        // Also true if the reloaded timesheet doesn't contain the break at all, for instance
        // because it is a later one.
        hasHappened: (now) => !isOnBreak(String(sent.breakId))(now),
        async send(idempotencyKey) {
          const input = { ...sent, idempotencyKey };
          const answer = await tellStaffService('timesheets', documents.endBreak, { input }, context);
          return withBreak(replaceTimesheetBreak, answer.endBreak.break);
        },
      }),
  };
}
