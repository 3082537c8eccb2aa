// What services need from the consultation forms. The catalog can't import that area, so it registers itself here.
import type { ComponentType } from 'react';
import type { FormDefinitionStatus, FormSettings } from '#src/clients/wire.ts';

interface FormsBeforeVisits {
  /** The forms that clients fill in before an appointment. */
  read: () => Promise<readonly (FormSettings & { id: string; status: FormDefinitionStatus })[]>;
  /** A form as a client will see it. */
  Preview: ComponentType<{ formId: string }>;
}

export const formsBeforeVisits: FormsBeforeVisits = { read: async () => [], Preview: () => null };

export const registerFormsBeforeVisits = (forms: FormsBeforeVisits) =>
  void Object.assign(formsBeforeVisits, forms);
