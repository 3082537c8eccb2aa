/*
 * Holds the rules for what may be typed into the client form, and turns a search text into the
 * first values of a new client. Validators return undefined for a value that passes and a message
 * otherwise.
 */
import type { ReferralSource } from '#src/clients/data/clientModels.ts';
import { __ } from '#src/clients/texts.ts';
import { WALK_IN_SOURCE_NAME } from '#src/clients/wire.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { store } from '#src/core/store/store.ts';
import { composeValidators, formValidators } from '#src/core/validators/formValidators.ts';

const LONGEST_NAME = 50;
const OLDEST = 200;

export const clientFormValidators = {
  FIRST_NAME: composeValidators<string>(formValidators.required(), formValidators.maxLength(LONGEST_NAME)),
  LAST_NAME: formValidators.maxLength(LONGEST_NAME),
  EMAIL: formValidators.email,
  // The year is optional, so an empty one passes. The limit counts from the current year on the
  // business's clock: if that is 2030, then 1830 passes with an age of 200 and 1829 fails.
  YEAR(value: string, message: string) {
    if (!value) return undefined;
    const age = providerSelectors.providerMoment(store.getState())().year - Number(value);
    // The digits are tested separately because Number accepts more than digits, such as "1e3" for
    // 1000.
    return /^\d+$/.test(value) && age >= 0 && age <= OLDEST ? undefined : message;
  },
};

export const CONTACT_NUMBER_ERRORS = {
  'invalid-contact-number': () => __('Please provide a valid mobile number'),
  'invalid-additional-contact-number': () => __('Please provide a valid additional phone number'),
};

/**
 * Destructuring takes a whole character, even one made of two code units. An empty word stays
 * empty.
 */
const capitalised = ([first = '', ...rest]: string) => first.toUpperCase() + rest.join('');

/** The initial values of a new client, taken from the search text. */
export function parseClientSearchText(text: string, callingCode = '') {
  if (text.includes('@')) return { email: text };
  if (/^\s*(\+|00)[\d ()./-]+$/.test(text)) return { phone: text.trim() };
  // At least one digit is needed, so brackets or dashes alone become a name. Leading zeros give
  // way to the calling code: "0712 034" with +44 becomes "+44 712 034".
  if (/^[\d ()./-]*\d[\d ()./-]*$/.test(text))
    return { phone: `${callingCode} ${text.trim().replace(/^0+/, '')}` };
  // The first word is the first name and all the others form the last name.
  const [firstName = '', ...rest] = text.trim().split(/\s+/).map(capitalised);
  return { firstName, lastName: rest.join(' ') };
}

/** The other default sources are the platform's to set. */
export const filterFormReferralSources = (sources: readonly ReferralSource[]) =>
  sources.filter(({ isDefault, name }) => !isDefault || name === WALK_IN_SOURCE_NAME);
