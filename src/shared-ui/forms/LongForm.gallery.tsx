/*
 * Shows one form with sixty bound text fields, named `field0` to `field59` and labelled from 1.
 * The form starts without values and its submit does nothing.
 */
import type { ComponentProps } from 'react';
import { FieldsGridWrapper } from './FieldsGridWrapper.tsx';
import { FormBinding } from './FormBinding.tsx';
import { TextField } from './textFields.tsx';

// Lets a measurement count how often controls render.
const Field = FormBinding.withFormField((props: ComponentProps<typeof TextField>) => {
  // Sent during the render itself, so a repeated render counts even if it changes nothing on the
  // page.
  window.dispatchEvent(new Event('control-drawn'));
  return <TextField {...props} />;
});

export default {
  'Sixty fields': () => (
    <FormBinding initialValues={{}} onSubmit={() => {}}>
      <FieldsGridWrapper>
        {Array.from({ length: 60 }, (_, index) => (
          <Field key={index} name={`field${index}`} label={`Field ${index + 1}`} gridColspanDesktop={4} />
        ))}
      </FieldsGridWrapper>
    </FormBinding>
  ),
};
