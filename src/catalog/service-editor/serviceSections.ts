/*
 * Defines the sections of the service editor as data. An entry joins a heading to the component
 * drawn under it, and adds what can be known about the section without drawing it: the form fields
 * whose errors mark it, a number worked out from the form's values, and the permission it needs.
 * The array runs from the basic details to the settings, and its entries share the ServiceValues
 * of one form.
 */
import type { ComponentType } from 'react';
import type { PermissionKey } from '#src/accounts/access/permissionMap.ts';
import { AddOnsSection } from '#src/catalog/add-ons/AddOnsSection.tsx';
import { CommissionsSection } from '#src/catalog/commissions/CommissionsSection.tsx';
import { __ } from '#src/catalog/texts.ts';
import { BasicDetails } from './BasicDetails.tsx';
import { FormsSection } from './FormsSection.tsx';
import { OnlineBookingSection } from './OnlineBookingSection.tsx';
import { PaymentPolicySection } from './PaymentPolicySection.tsx';
import { ResourcesSection } from './ResourcesSection.tsx';
import type { ServiceValues } from './serviceForm.ts';
import { LocationsSection, SettingsSection, TeamSection } from './simpleSections.tsx';

interface ServiceSection {
  key: string;
  /**
   * A function, so the text is looked up when the title is asked for and not once while the module
   * loads.
   */
  title: () => string;
  /** The section is marked if any of these fields has an error. */
  errorBadgeFields: readonly (keyof ServiceValues)[];
  /**
   * Gets the form's current values, so the number follows unsaved changes: with three ids in
   * locationIds it is 3.
   */
  count?: (values: ServiceValues) => number;
  /** Without it the section is not offered. */
  permission?: PermissionKey;
  /**
   * Takes no props, so a section has to get the form's values by itself, as the simple sections do
   * through useServiceForm.
   */
  Body: ComponentType;
}

/**
 * An empty errorBadgeFields means that the section is never marked. When a field moves to another
 * section, its name has to move between these lists too, or the mark stays on the old section.
 */
export const SERVICE_SECTIONS: readonly ServiceSection[] = [
  {
    key: 'basic-details',
    title: () => __('Basic details'),
    errorBadgeFields: ['name', 'serviceGroupId', 'description', 'aftercare', 'pricingLevels'],
    Body: BasicDetails,
  },
  {
    key: 'locations',
    title: () => __('Locations'),
    errorBadgeFields: ['locationIds'],
    count: ({ locationIds }) => locationIds.length,
    Body: LocationsSection,
  },
  {
    key: 'team-members',
    title: () => __('Team members'),
    errorBadgeFields: [],
    count: ({ employeeIds }) => employeeIds.length,
    Body: TeamSection,
  },
  {
    key: 'resources',
    title: () => __('Resources'),
    errorBadgeFields: [],
    count: (values) => values.serviceResourceRequirements.length,
    Body: ResourcesSection,
  },
  {
    key: 'add-ons',
    title: () => __('Service add-ons'),
    errorBadgeFields: [],
    count: ({ addOnGroupIds }) => addOnGroupIds.length,
    Body: AddOnsSection,
  },
  {
    key: 'online-booking',
    title: () => __('Online booking'),
    errorBadgeFields: ['upselling', 'serviceAvailability'],
    Body: OnlineBookingSection,
  },
  { key: 'forms', title: () => __('Forms'), errorBadgeFields: [], Body: FormsSection },
  {
    key: 'commissions',
    title: () => __('Commissions'),
    errorBadgeFields: [],
    permission: 'view_compensation_settings',
    Body: CommissionsSection,
  },
  {
    key: 'payment-policy',
    title: () => __('Payment policy'),
    errorBadgeFields: ['fees'],
    permission: 'payments',
    Body: PaymentPolicySection,
  },
  { key: 'settings', title: () => __('Settings'), errorBadgeFields: [], Body: SettingsSection },
];
