/*
 * Turns what the service reports about a call into what the screens show: labelled tags for its
 * outcome, its length as a clock time and a name for the caller. Outcomes arrive as plain strings,
 * so they are looked up in a fixed table first and drawn under their raw name when the table lacks
 * them.
 */
import { __ } from '#src/communication/texts.ts';
import type { CallOutcome } from '#src/communication/wire.ts';
import type { TagProps } from '#src/design-system/badges/Tag.tsx';

interface Outcome {
  /**
   * A function, so that the text is looked up when it is drawn and not when the module loads.
   */
  label: () => string;
  variant?: TagProps['variant'];
}

/**
 * Typed by CallOutcome, so a new outcome fails to compile until it gets a label here.
 */
export const CALL_OUTCOMES: Record<CallOutcome, Outcome> = {
  BOOKED: { label: () => __('Appointment booked'), variant: 'positive' },
  MOVED: { label: () => __('Appointment moved'), variant: 'positive' },
  CANCELLED: { label: () => __('Appointment canceled') },
  WAITLISTED: { label: () => __('Added to the waitlist') },
  ANSWERED: { label: () => __('Question answered') },
  TRANSFERRED: { label: () => __('Transferred') },
  MISSED: { label: () => __('Callback requested'), variant: 'warning' },
};

/** An outcome that we don't know yet keeps the service's name. */
const outcomeOf = (outcome: string): Outcome =>
  Object.hasOwn(CALL_OUTCOMES, outcome) ? CALL_OUTCOMES[outcome as CallOutcome] : { label: () => outcome };

/** Somebody who has booked and then asked for the team is called back, too. */
export const outcomesOf = ({ outcome, isCallBackDue }: { outcome: string; isCallBackDue: boolean }) =>
  isCallBackDue && outcome !== 'MISSED' ? [outcomeOf(outcome), CALL_OUTCOMES.MISSED] : [outcomeOf(outcome)];

/** "2:05" */
export const sayLength = (seconds: number) =>
  `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;

/**
 * Uses || because the name is a string and never null: an empty one has to fall through to the
 * number.
 */
export const callerOf = ({
  callerName,
  callerNumber,
}: {
  callerName: string;
  callerNumber?: string | null;
}) => callerName || callerNumber || __('Unknown caller');
