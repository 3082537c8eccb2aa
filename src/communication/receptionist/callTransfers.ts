/*
 * Holds the rules for which number clients call and when their calls go on to the team. An agent's
 * saved settings become form values in `toTransferValues`, `refusalOfTransfer` and `refusedNumber`
 * judge them, and `toTransferInput` shapes what is sent. `isExistingActive` and `isTransferActive`
 * decide both what is checked and what is sent, so a number that doesn't apply neither blocks
 * saving nor leaves the form.
 */
import type { ReceptionistAgent } from './agents.ts';
import { __ } from '#src/communication/texts.ts';
import { CLIENT_NUMBER_TYPE, TRANSFER_SCHEDULE, type TransferSchedule } from '#src/communication/wire.ts';
import type { Receptionist_CallTransferInput } from '#src/core/graphql/types.ts';
import { CheckCircleIcon } from '#src/design-icons/CheckCircleIcon.tsx';
import { ClockFilledIcon } from '#src/design-icons/ClockFilledIcon.tsx';
import { MinusCircleIcon } from '#src/design-icons/MinusCircleIcon.tsx';
import type { DesignIconComponent, IconColor } from '#src/design-system/icon/Icon.tsx';
import { isSamePhoneNumber } from '#src/localisation/phones/formatPhoneNumber.ts';
import { isPossiblePhoneNumber } from '#src/localisation/phones/phoneNumberHelper.ts';

/** What is set for the calls of one location. */
export interface CallTransferValues {
  /**
   * Decides whether `existingPhoneNumber` applies: it does with `CLIENT_NUMBER_TYPE.EXISTING`
   * alone.
   */
  clientNumberType: string;
  /**
   * An empty string when there is none; `toTransferValues` turns `null` into that.
   */
  existingPhoneNumber: string;
  /**
   * Decides whether `transferPhoneNumber` applies: it does with any value but `NEVER`.
   */
  schedule: string;
  transferPhoneNumber: string;
}

export interface TransferOption {
  value: string;
  title: string;
  description: string;
}

/**
 * Transfers are active from the start, so the empty transfer number is checked at once. The
 * existing number isn't, as long as the type is `OWN`.
 */
export const NEW_TRANSFER: CallTransferValues = {
  clientNumberType: CLIENT_NUMBER_TYPE.OWN,
  existingPhoneNumber: '',
  schedule: TRANSFER_SCHEDULE.OPENING_HOURS,
  transferPhoneNumber: '',
};

/**
 * A function, so that the texts are translated at each call and not once when the module loads.
 */
export const clientNumberOptions = (): TransferOption[] => [
  {
    value: CLIENT_NUMBER_TYPE.OWN,
    title: __('A new number'),
    description: __('Clients call DI Vezavoriz on its own number.'),
  },
  {
    value: CLIENT_NUMBER_TYPE.EXISTING,
    title: __('Your existing number'),
    description: __(
      'Clients keep calling the number they know, and their calls are forwarded to your DI Vezavoriz.',
    ),
  },
];

/**
 * `describeTransfer` finds its words here by `value`, so a schedule without an entry has none in a
 * description.
 */
export const scheduleOptions = (): TransferOption[] => [
  {
    value: TRANSFER_SCHEDULE.OPENING_HOURS,
    title: __('During opening hours'),
    description: __('At other times, DI Vezavoriz takes a message.'),
  },
  {
    value: TRANSFER_SCHEDULE.ALWAYS,
    title: __('At any time'),
    description: __('Calls are transferred day and night.'),
  },
  {
    value: TRANSFER_SCHEDULE.NEVER,
    title: __('Never'),
    description: __('DI Vezavoriz takes a message, and your team calls back.'),
  },
];

/** How a schedule reads in a summary. */
export const TRANSFER_SCHEDULES: Record<
  TransferSchedule,
  { icon: DesignIconComponent; color: IconColor; text: () => string }
> = {
  ALWAYS: { icon: CheckCircleIcon, color: 'positive', text: () => __('Day and night') },
  OPENING_HOURS: { icon: ClockFilledIcon, color: 'neutralFaded', text: () => __('During opening hours') },
  NEVER: { icon: MinusCircleIcon, color: 'neutralFaded', text: () => __('Calls aren’t transferred') },
};

export const isExistingActive = ({ clientNumberType }: CallTransferValues) =>
  clientNumberType === CLIENT_NUMBER_TYPE.EXISTING;
/**
 * Tests for `NEVER` instead of listing the others, so a schedule that is added later needs a
 * transfer number without a change here.
 */
export const isTransferActive = ({ schedule }: CallTransferValues) => schedule !== TRANSFER_SCHEDULE.NEVER;

/** The numbers that a transfer is checked against. */
export interface TransferNumbers {
  /**
   * Needed to compare a number written without its country code, such as "020 7946 0123", with one
   * that has it.
   */
  countryCode: string | undefined;
  /** The receptionists' own numbers. */
  ownNumbers: readonly string[];
}

/**
 * `false` whenever transfers are off, whatever the numbers. The checks built on this one therefore
 * don't ask for the schedule themselves.
 */
const isTransferredTo = (
  values: CallTransferValues,
  number: string,
  { countryCode }: Pick<TransferNumbers, 'countryCode'>,
) => isTransferActive(values) && isSamePhoneNumber(number, values.transferPhoneNumber, countryCode);

/**
 * Clients call the existing number and are forwarded to the receptionist. If transfers went to
 * that same number, they would be forwarded once more and go round in a circle.
 */
const isForwardedNumber = (values: CallTransferValues, numbers: TransferNumbers) =>
  isExistingActive(values) && isTransferredTo(values, values.existingPhoneNumber, numbers);

/** A caller who is put through to a receptionist's number, or to one that is forwarded to it, would come back. */
export const leadsBack = (values: CallTransferValues, numbers: TransferNumbers) =>
  isForwardedNumber(values, numbers) ||
  numbers.ownNumbers.some((number) => isTransferredTo(values, number, numbers));

/**
 * With a new number for clients, an empty or half-typed existing number does no harm and isn't
 * looked at.
 */
const lacksExistingNumber = (values: CallTransferValues) =>
  isExistingActive(values) && !isPossiblePhoneNumber(values.existingPhoneNumber);

/** The field that a refusal is about. */
export const refusedNumber = (values: CallTransferValues) =>
  lacksExistingNumber(values) ? 'existingPhoneNumber' : 'transferPhoneNumber';

/** Why these transfers can't be saved, in words. */
export function refusalOfTransfer(values: CallTransferValues, numbers: TransferNumbers): string | undefined {
  // Comes first to agree with `refusedNumber`, which names this field in exactly this case and the
  // transfer number in the others. Another order could put the message at the wrong field.
  if (lacksExistingNumber(values)) return __('Enter your existing business number');
  // Asked before the comparisons below, so that an unusable number is reported as such.
  if (isTransferActive(values) && !isPossiblePhoneNumber(values.transferPhoneNumber))
    return __('Enter the number to transfer calls to');
  // `leadsBack` includes this case, too. It is asked separately first, as otherwise the user would
  // read that the number is the receptionist's own.
  if (isForwardedNumber(values, numbers))
    return __('The number to transfer calls to can’t be the same as your existing number');
  // The forwarded number is ruled out by now, so `true` here means a match with one of
  // `ownNumbers`.
  return leadsBack(values, numbers)
    ? __('Calls can’t be transferred to DI Vezavoriz’s own number')
    : undefined;
}

/** The name of a form value such as "agent-7.schedule", and how the value reads. */
export function describeTransfer(name: string, value: unknown) {
  // Gives `undefined` for a value that is in none of the options, and the description then has no
  // words.
  const titleIn = (options: readonly TransferOption[]) => options.find((one) => one.value === value)?.title;
  // "agent-7.schedule" gives "schedule"; a name without a dot is taken whole.
  const field = name.split('.').at(-1);
  if (field === 'clientNumberType')
    return { label: __('Choose which number your clients use'), words: titleIn(clientNumberOptions()) };
  if (field === 'schedule')
    return { label: __('When clients want to speak to your team'), words: titleIn(scheduleOptions()) };
  // A number has no `words`, as it has no title to look up. Any field not named above is labelled
  // as the transfer number.
  return {
    label:
      field === 'existingPhoneNumber'
        ? __('Your existing business number')
        : __('Number to transfer calls to'),
  };
}

/** Values that don't apply are kept in the form but not sent. */
export const toTransferInput = (values: CallTransferValues): Receptionist_CallTransferInput => ({
  clientNumberType: values.clientNumberType,
  existingBusinessPhoneNumber: isExistingActive(values) ? values.existingPhoneNumber : null,
  escalationSchedule: values.schedule,
  escalationPhoneNumber: isTransferActive(values) ? values.transferPhoneNumber : null,
});

/**
 * The way back from `toTransferInput`: numbers that are `null` become empty strings, since the
 * form values are plain strings.
 */
export const toTransferValues = (
  agent: Pick<
    ReceptionistAgent,
    'clientNumberType' | 'existingBusinessPhoneNumber' | 'escalationSchedule' | 'escalationPhoneNumber'
  >,
): CallTransferValues => ({
  clientNumberType: agent.clientNumberType,
  existingPhoneNumber: agent.existingBusinessPhoneNumber ?? '',
  schedule: agent.escalationSchedule,
  transferPhoneNumber: agent.escalationPhoneNumber ?? '',
});
