/*
 * Supplies the wording for a form's settings and status, plus the percentage used in its
 * statistics. The label maps hold functions, so each text is translated at the moment it is called
 * for.
 */
import { __ } from '#src/clients/texts.ts';
import type { FormDefinitionStatus } from '#src/clients/wire.ts';
import { FORM_STATUS_LABELS } from './consultationFormEnums.ts';

export const SENDING_LABELS = {
  before_appointment: () => __('Before an appointment'),
  manual: () => __('Only when a team member asks'),
};

export const CLIENT_GROUP_LABELS = {
  all: () => __('All clients'),
  new: () => __('New clients'),
  recurring: () => __('Returning clients'),
};

export const FREQUENCY_LABELS = {
  always: () => __('For every appointment'),
  once: () => __('Only once'),
};

/**
 * The result has the shape of the Tag component's props and is meant to be spread into it.
 */
export const statusTagOf = (status: FormDefinitionStatus) => ({
  variant: FORM_STATUS_LABELS[status].color,
  children: FORM_STATUS_LABELS[status].text(),
  qaType: 'consultation-form-status-indicator',
});

/**
 * A total of zero gives 0 instead of a division by zero. Otherwise the result is a whole number: 1
 * of 3 gives 33 and 2 of 3 gives 67.
 */
export const statisticPercentage = (part: number, total: number) =>
  total ? Math.round((part / total) * 100) : 0;
