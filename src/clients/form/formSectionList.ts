/*
 * Splits the client form into five sections, in array order, and records which form values belong
 * to each. The texts of a section are functions, so they are translated when they are called and
 * not once when the module loads.
 */
import { __ } from '#src/clients/texts.ts';
import { CLIENT_TEXTS } from '#src/clients/wire.ts';
import type { ClientFormValues } from './clientFormValues.ts';

export interface FormSection {
  key: 'profile' | 'additional-info' | 'addresses' | 'emergency-contacts' | 'notifications';
  title: () => string;
  description: () => string;
  /**
   * Typed by the keys of the form's values, so a renamed or misspelt field fails to compile.
   */
  fields: readonly (keyof ClientFormValues)[];
}

export const FORM_SECTIONS: readonly FormSection[] = [
  {
    key: 'profile',
    title: () => __('Profile'),
    description: () => __('Who the client is and how to reach them. Only the first name is required.'),
    fields: [
      'firstName',
      'lastName',
      'email',
      'contactNumber',
      'birthdayDay',
      'birthdayMonth',
      'birthdayYear',
    ],
  },
  {
    key: 'additional-info',
    title: () => __('Additional info'),
    description: () => __('How the client found you, and other details that help your team.'),
    fields: ['referralSourceId', 'languageCode', ...CLIENT_TEXTS, 'additionalContactNumber'],
  },
  {
    key: 'addresses',
    title: () => __('Addresses'),
    description: () => __('The first address is the client’s main one.'),
    fields: ['addresses'],
  },
  {
    key: 'emergency-contacts',
    title: () => __('Emergency contacts'),
    description: () => __('Who to call if something happens during a visit.'),
    fields: ['emergencyContacts'],
  },
  {
    key: 'notifications',
    // With no fields listed, looking up the section of a form value can't lead here.
    title: () => __('Notifications'),
    description: () => __('Which messages the client gets from you.'),
    fields: [],
  },
];
