// The consultation forms that a service can ask for. Their area lies above this one, and signs them in.
import type { ComponentType } from 'react';
import type { FormSettings } from '#src/clients/wire.ts';

interface FormsBeforeVisits {
  /** Those that are completed before an appointment. */
  read: () => Promise<readonly (FormSettings & { id: string })[]>;
  /** A form as a client will see it. */
  Preview: ComponentType<{ formId: string }>;
}

export const formsBeforeVisits: FormsBeforeVisits = { read: async () => [], Preview: () => null };

export const registerFormsBeforeVisits = (forms: FormsBeforeVisits) =>
  void Object.assign(formsBeforeVisits, forms);
