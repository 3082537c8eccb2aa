import { isRegisterNumber, isTaxNumber } from '#src/localisation/places/businessNumbers.ts';

/** Checks a business's number by the name of its field, such as "vatNumber" or "organization.registrationNumber". */
export function isNumberRight(field: string, text: string, countryCode: string): boolean {
  if (/\bvatNumber$/.test(field)) return isTaxNumber(text, countryCode);
  // A bank account has a "branchNumber", too.
  if (/\b(registrationNumber|companyNumber)$|^branchNumber$/.test(field))
    return isRegisterNumber(text, countryCode);
  return true;
}
