import { parsePhoneNumberFromString } from 'libphonenumber-js/min';

/** "+442079460018" gives "+44 20 7946 0018"; what is no phone number stays as it is. */
export const formatPhoneNumber = (text: string) =>
  parsePhoneNumberFromString(text)?.formatInternational() ?? text;
