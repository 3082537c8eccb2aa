/*
 * Shows the field's states with a British number. The hook's properties come last, so they win
 * over those of the same name in `field`.
 */
import { statesOf } from '#src/design-system/fields/fieldsInGallery.tsx';
import { PhoneNumberField } from './PhoneNumberField.tsx';
import { usePhoneNumberField } from './usePhoneNumberField.ts';

export default {
  States: statesOf('+447700900123', function Phone({ value, onChange, ...field }) {
    return (
      <PhoneNumberField {...field} {...usePhoneNumberField({ value, onChange, defaultCountry: 'GB' })} />
    );
  }),
};
