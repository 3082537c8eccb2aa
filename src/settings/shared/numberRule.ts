import { __ } from '#src/settings/texts.ts';
import { isNumberRight } from './isNumberRight.ts';

/** For a form's field of that name. */
export const numberRule = (field: string, countryCode: string) => (value: unknown) =>
  typeof value !== 'string' || isNumberRight(field, value, countryCode)
    ? undefined
    : __('This number contains a mistake. Please check it.');
