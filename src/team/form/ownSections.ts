/*
 * Declares the form sections whose views are in this folder, each with its fields, its view and a
 * number for its order. The numbers rise from 10 to 60 in the sequence of the list, and the steps
 * of ten leave room for sections in between. Wages and PIN carry access rules; the others have
 * none.
 */
import { COMPENSATION_SETTINGS_RULES, PIN_SWITCHING_RULES } from '#src/team/rules/teamMemberRules.ts';
import type { TeamFormSection } from '#src/team/shared/teamFormSections.ts';
import { __ } from '#src/team/texts.ts';
import { LocationsSection } from './LocationsSection.tsx';
import { PersonalSection } from './PersonalSection.tsx';
import { PinSection } from './PinSection.tsx';
import { ServicesSection } from './ServicesSection.tsx';
import { SettingsSection } from './SettingsSection.tsx';
import { WagesSection } from './WagesSection.tsx';

/**
 * Returns 0 for a value that is missing or isn't an array, so the counts below need no check of
 * their own.
 */
const lengthOf = (value: unknown) => (Array.isArray(value) ? value.length : 0);

export const OWN_SECTIONS: readonly TeamFormSection[] = [
  {
    key: 'personal',
    title: () => __('Personal details'),
    order: 10,
    fields: [
      'photo',
      'firstName',
      'lastName',
      'email',
      'title',
      'mobileNumber',
      'additionalMobileNumber',
      'birthdayDay',
      'birthdayMonth',
      'birthdayYear',
      'appointmentColor',
      'employmentType',
      'teamMemberNumber',
      'employmentStartDate',
      'employmentEndDate',
      'notes',
      'addresses',
      'emergencyContacts',
    ],
    view: PersonalSection,
  },
  {
    key: 'settings',
    title: () => __('Settings'),
    order: 20,
    fields: ['providesServices', 'roleId'],
    view: SettingsSection,
  },
  {
    key: 'services',
    title: () => __('Services'),
    order: 30,
    fields: ['serviceIds'],
    view: ServicesSection,
    // The switch outweighs the list: with providesServices off, even a filled serviceIds counts as
    // 0.
    count: ({ providesServices, serviceIds }) => (providesServices ? lengthOf(serviceIds) : 0),
  },
  {
    key: 'locations',
    title: () => __('Locations'),
    order: 40,
    fields: ['locationIds'],
    view: LocationsSection,
    count: ({ locationIds }) => lengthOf(locationIds),
  },
  {
    key: 'wages-and-timesheets',
    // The key is the section's name in the address, while the field is the form value's name, so
    // the two are spelled differently.
    title: () => __('Wages and timesheets'),
    order: 50,
    fields: ['wagesAndTimesheets'],
    view: WagesSection,
    rules: COMPENSATION_SETTINGS_RULES,
  },
  {
    key: 'pin',
    // No form value belongs to this section, so its list of fields is empty.
    title: () => __('PIN'),
    order: 60,
    fields: [],
    view: PinSection,
    rules: PIN_SWITCHING_RULES,
  },
];
