/*
 * Remembers in session storage that the escalation loop warning was put off, and names its banner
 * and modal for tests.
 */
import { safeSessionStorage } from '#src/core/browser/sessionStorage.ts';

export const ESCALATION_LOOP_SNOOZE_KEY = 'aiReceptionist.escalationLoop.snoozed';

/** Until this tab is closed. */
export const snoozeEscalationLoopWarning = () => safeSessionStorage.set(ESCALATION_LOOP_SNOOZE_KEY, 'true');
/**
 * With nothing stored, the fallback 'false' lets the warning show.
 */
export const isEscalationLoopWarningSnoozed = () =>
  safeSessionStorage.get(ESCALATION_LOOP_SNOOZE_KEY, 'false') === 'true';

export const ESCALATION_LOOP_BANNER_QA = 'ai-receptionist-escalation-loop-banner';
export const ESCALATION_LOOP_MODAL_QA = 'ai-receptionist-escalation-loop-modal';
