/*
 * Shows the date of birth field in the gallery's states, splitting the single text value into the
 * three initial numbers that the hook takes.
 */
import { DateOfBirthField } from './DateOfBirthField.tsx';
import { statesOf } from './fieldsInGallery.tsx';
import { useDateOfBirthFields } from './useDateOfBirthFields.ts';

export default {
  States: statesOf('1991-9-14', function Birthday({ value, onChange: _onChange, ...field }) {
    // "1991-9-14" gives 1991, 9 and 14; an empty value leaves all three undefined instead of NaN.
    const [initialYear, initialMonth, initialDay] = value ? value.split('-').map(Number) : [];
    return (
      <DateOfBirthField {...field} {...useDateOfBirthFields({ initialDay, initialMonth, initialYear })} />
    );
  }),
};
