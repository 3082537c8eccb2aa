/*
 * Declares the sections of the team member form as data: a key, title, fields and view, and for
 * some a count or access rules. The fields tie an error to the section where it can be corrected.
 * Views from this folder are imported directly, while those from other team folders load on
 * demand, with a skeleton in their place until then.
 */
import { createElement } from 'react';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import {
  COMPENSATION_SETTINGS_RULES,
  MERCHANT_AGREEMENT_RULES,
  PAY_RUN_RULES,
  PIN_SWITCHING_RULES,
} from '#src/team/rules/teamMemberRules.ts';
import { __ } from '#src/team/texts.ts';
import { LocationsSection } from './LocationsSection.tsx';
import { PersonalSection } from './PersonalSection.tsx';
import { PinSection } from './PinSection.tsx';
import { ServicesSection } from './ServicesSection.tsx';
import { SettingsSection } from './SettingsSection.tsx';
import type { TeamFormSection } from './TeamFormSection.ts';
import { WagesSection } from './WagesSection.tsx';

/**
 * Built with createElement, because a .ts file can't contain JSX. The views that load on demand
 * share it.
 */
const WAITING = { fallback: createElement(Skeleton, { height: 240 }) };

/**
 * Form values arrive as unknown, so anything but an array counts as 0.
 */
const lengthOf = (value: unknown) => (Array.isArray(value) ? value.length : 0);

export const FORM_SECTIONS: readonly TeamFormSection[] = [
  {
    key: 'personal',
    // A function, so the text is looked up when it is called and not when the module loads.
    title: () => __('Personal details'),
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
    fields: ['providesServices', 'roleId'],
    view: SettingsSection,
  },
  {
    key: 'services',
    title: () => __('Services'),
    fields: ['serviceIds'],
    view: ServicesSection,
    // Ids can still be present while providesServices is off: three ids count as 3 when it is on,
    // and as 0 when it is off.
    count: ({ providesServices, serviceIds }) => (providesServices ? lengthOf(serviceIds) : 0),
  },
  {
    key: 'locations',
    title: () => __('Locations'),
    fields: ['locationIds'],
    view: LocationsSection,
    count: ({ locationIds }) => lengthOf(locationIds),
  },
  {
    key: 'wages-and-timesheets',
    // One name covers the whole nested group, so an error at wagesAndTimesheets.hourlyRate belongs
    // here too.
    title: () => __('Wages and timesheets'),
    fields: ['wagesAndTimesheets'],
    view: WagesSection,
    rules: COMPENSATION_SETTINGS_RULES,
  },
  {
    key: 'commissions',
    // Without fields, the section can own an error only under its own key, which ownerOf checks
    // first.
    title: () => __('Commissions'),
    fields: [],
    view: loadableWithRetry(() => import('#src/team/commissions/CommissionsSection.tsx'), WAITING),
    rules: COMPENSATION_SETTINGS_RULES,
  },
  {
    key: 'pay-runs',
    title: () => __('Pay runs'),
    fields: [],
    view: loadableWithRetry(() => import('#src/team/pay-methods/PayMethodSection.tsx'), WAITING),
    rules: PAY_RUN_RULES,
  },
  {
    key: 'merchant-agreement',
    title: () => __('Merchant agreement'),
    fields: ['merchantAgreement'],
    view: loadableWithRetry(() => import('#src/team/agreements/MerchantAgreementSection.tsx'), WAITING),
    rules: MERCHANT_AGREEMENT_RULES,
  },
  {
    key: 'pin',
    title: () => __('PIN'),
    fields: [],
    view: PinSection,
    rules: PIN_SWITCHING_RULES,
  },
];
