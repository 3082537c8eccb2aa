/*
 * Gathers the fixed values of the form wizard and of form records in one object, and gives each
 * definition status its colour and label.
 */
import { __, p__ } from '#src/clients/texts.ts';
import {
  FORM_CLIENT_GROUP,
  FORM_DEFINITION_STATUS,
  FORM_FREQUENCY,
  FORM_REQUEST_STATUS,
  FORM_SENDING,
  type FormDefinitionStatus,
} from '#src/clients/wire.ts';

export const WIZARD_MODE = { CREATE: 'create', EDIT: 'edit' } as const;
export const WIZARD_STEP = { BUILDER: 'builder', DETAILS: 'form-details' } as const;

export const CONSULTATION_FORM_ENUMS = {
  WIZARD_MODE,
  WIZARD_STEP,
  FORM_DEFINITION_STATUS,
  FORM_REQUEST_STATUS,
  FORM_CLIENT_GROUP,
  FORM_SENDING,
  FORM_FREQUENCY,
};

/**
 * Labels are functions so that the text is looked up when it is shown, not when the module loads.
 * The satisfies clause makes a status without an entry a type error.
 */
export const FORM_STATUS_LABELS = {
  active: { color: 'positive', text: () => __('Active') },
  inactive: { color: 'warning', text: () => __('Inactive') },
  draft: { color: 'neutral', text: () => p__('form', 'Draft') },
} as const satisfies Record<FormDefinitionStatus, unknown>;
