/*
 * Describes the sections of the package editor and connects them with the address. The section in
 * the address decides which body is shown, and navigation works by changing that address, so there
 * is no separate state to keep in step. A badge beside a section tells of errors in its fields,
 * found through the field names listed with the section.
 */
import type { ComponentType } from 'react';
import { __ } from '#src/catalog/texts.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { addressWithSection, useSectionInAddress } from '#src/shared-ui/editor/editorAddress.ts';
import { SectionErrorBadge } from '#src/shared-ui/editor/SectionNavigation.tsx';
import { valueAt } from '#src/shared-ui/forms/formState.tsx';
import { PackageBasicDetailsSection } from './PackageBasicDetailsSection.tsx';
import { PackageSettingsSection } from './PackageSettingsSection.tsx';

export const PACKAGE_FORM_SECTION = {
  BASIC_DETAILS: 'basic-details',
  LOCATIONS: 'locations',
  SETTINGS: 'settings',
} as const;

interface PackageSection {
  key: string;
  title: string;
  body: ComponentType;
  /**
   * Paths of form fields, looked up in both the errors and the touched marks. A field missing here
   * can fail without the section showing it.
   */
  fieldsToValidate: readonly string[];
  shouldBeDisplayed: boolean;
  count?: number;
}

export const PACKAGE_FORM_SECTIONS: readonly PackageSection[] = [
  {
    key: PACKAGE_FORM_SECTION.BASIC_DETAILS,
    // A getter, so the title is translated at each read and not once when the module loads.
    get title() {
      return __('Basic details');
    },
    body: PackageBasicDetailsSection,
    fieldsToValidate: ['name', 'description', 'rewards', 'price', 'expirationUnit', 'expirationValue'],
    shouldBeDisplayed: true,
  },
  {
    key: PACKAGE_FORM_SECTION.SETTINGS,
    get title() {
      return __('Settings');
    },
    body: PackageSettingsSection,
    fieldsToValidate: ['taxRate', 'termsAndConditions'],
    shouldBeDisplayed: true,
  },
];

/**
 * Computed once at load, so `shouldBeDisplayed` can't depend on anything that changes later.
 */
const DISPLAYED = PACKAGE_FORM_SECTIONS.filter(({ shouldBeDisplayed }) => shouldBeDisplayed);

export const usePackageFormSections = () => ({ sections: DISPLAYED });

export const useActivePackageSection = () => ({
  activeSection: useSectionInAddress(DISPLAYED.map(({ key }) => key)),
  navigateToSection: (key: string) => redirectTo(addressWithSection(key)),
});

export function ActivePackageSectionBody() {
  const { activeSection } = useActivePackageSection();
  // The assertion relies on `useSectionInAddress` answering with one of the keys it was given;
  // those come from the same `DISPLAYED` list.
  const { body: Body } = DISPLAYED.find(({ key }) => key === activeSection)!;
  return <Body />;
}

export function PackageSectionBadge({
  errors,
  touched,
  section,
}: {
  errors: unknown;
  touched: unknown;
  section: PackageSection;
}) {
  const { title, fieldsToValidate, count } = section;
  // An error counts only once its field was touched, so an untouched form shows no error badge.
  // Errors take the place of the count. A count of 0 is still shown, because only undefined hides
  // it.
  if (fieldsToValidate.some((field) => valueAt(errors, field) && valueAt(touched, field)))
    return <SectionErrorBadge label={__('Has errors in %{title}', { title })} />;
  return count !== undefined && <Badge emphasis="low" value={count} />;
}
