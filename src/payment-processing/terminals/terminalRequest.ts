/*
 * Turns the answers of a terminal request form into the body of a create request. The form holds
 * text, with the chosen volume band kept as its lower bound; the conversion looks the band up
 * again, sends both bounds as numbers and leaves out optional answers that are blank.
 */
import type { TerminalInquiryFields } from '#src/payment-processing/wire.ts';

/** What a business takes by card in a month, in its own currency. */
export const TRANSACTION_VOLUMES = [
  { from: 0, to: 5_000 },
  { from: 5_000, to: 10_000 },
  { from: 10_000, to: 25_000 },
  { from: 25_000, to: 50_000 },
  { from: 50_000, to: 1_000_000 },
] as const;

export interface TerminalRequestValues {
  firstName: string;
  lastName: string;
  phoneNumber: string;
  email: string;
  /** The lower bound of the chosen band. */
  transactionVolume: string;
  usingTerminal: 'yes' | 'no' | '';
  currentlyUsedPaymentSolution: string;
  description: string;
}

export const BLANK_TERMINAL_REQUEST: TerminalRequestValues = {
  firstName: '',
  lastName: '',
  phoneNumber: '',
  email: '',
  transactionVolume: '',
  usingTerminal: '',
  currentlyUsedPaymentSolution: '',
  description: '',
};

export function toTerminalInquiryRequest(values: TerminalRequestValues) {
  const { firstName, lastName, phoneNumber, email, usingTerminal } = values;
  // Matching on the lower bound leaves no doubt where bands meet: 5000 gives 5,000 to 10,000. Text
  // that is none of these bounds, such as 12000, finds no band, and reading its bounds below
  // throws.
  const volume = TRANSACTION_VOLUMES.find(({ from }) => from === Number(values.transactionVolume))!;
  const description = values.description.trim();
  const solution = usingTerminal === 'yes' ? values.currentlyUsedPaymentSolution.trim() : '';
  // Spreading an empty text adds no key, so a description made of spaces is left out altogether.
  const attributes: TerminalInquiryFields = {
    firstName,
    lastName,
    phoneNumber,
    email,
    minExpectedTransactionVolume: volume.from,
    maxExpectedTransactionVolume: volume.to,
    ...(description && { description }),
    ...(solution && { currentlyUsedPaymentSolution: solution }),
  };
  return { data: { type: 'terminal-inquiry-create-requests', attributes } };
}
