/** By a whole key or its last word; what isn't here comes last. */
export const LEGAL_ENTITY_FIELD_ORDER: Readonly<Record<string, number>> = {
  firstName: 10,
  lastName: 20,
  dateOfBirth: 30,
  email: 40,
  'individual.identificationData.number': 45,
  'individual.identificationData.nationalIdExempt': 46,
  number: 50,
  jobTitle: 60,
  name: 100,
  legalName: 110,
  doingBusinessAs: 120,
  registrationNumber: 130,
  vatNumber: 140,
  vatAbsenceReason: 150,
  street: 300,
  street2: 310,
  city: 320,
  stateOrProvince: 330,
  postalCode: 340,
  country: 350,
};

/**
 * `a.address.city` gives `city`. Without a dot `lastIndexOf` returns -1, so the slice starts at 0
 * and gives back the whole key.
 */
export const lastWordOf = (key: string) => key.slice(key.lastIndexOf('.') + 1);

/**
 * The whole key goes first: `individual.identificationData.number` gets 45, but
 * `individual.phone.number` gets the 50 of `number`. Two unknown keys are both Infinity, and
 * subtracting them gives NaN, so a comparison must treat them as equal first.
 */
export const getFieldOrder = (key: string) =>
  LEGAL_ENTITY_FIELD_ORDER[key] ?? LEGAL_ENTITY_FIELD_ORDER[lastWordOf(key)] ?? Infinity;
