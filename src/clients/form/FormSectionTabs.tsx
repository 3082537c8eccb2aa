/*
 * Draws the rail of section tabs for the client form and marks each tab with its state. The form's
 * errors, touched fields and values come from the form context, while the selected section belongs
 * to the caller. A tab carries an error mark, a count of its entries or nothing, in that order of
 * preference.
 */
import { wrappingRow } from '#src/clients/shared/clientLayout.ts';
import { __ } from '#src/clients/texts.ts';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { ClientFormValues } from './clientFormValues.ts';
import { FORM_SECTIONS, type FormSection } from './formSectionList.ts';

export function FormSectionBadge({ hasErrors, count }: { hasErrors: boolean; count?: number }) {
  // An error hides the count: a section with 2 entries and an error shows the red mark, not the 2.
  // A count of 0 shows nothing, like a missing one.
  if (!hasErrors) return count ? <Badge qaType="count-section-badge" value={count} border="none" /> : null;
  return (
    <>
      <Badge qaType="error-section-badge" color="danger" emphasis="compact" border="none" />
      <VisuallyHidden>{__('has errors')}</VisuallyHidden>
    </>
  );
}

interface FormSectionTabsProps {
  activeSectionKey: FormSection['key'];
  onSelect: (key: FormSection['key']) => void;
}

/**
 * It must be rendered inside the client form, because it reads the form's context. A click only
 * calls onSelect; the selection moves when the caller passes the new activeSectionKey.
 */
export function FormSectionTabs({ activeSectionKey, onSelect }: FormSectionTabsProps) {
  const { errors, touched, values, submitCount } = FormBinding.useFormContext<ClientFormValues>();
  const counts: Partial<Record<FormSection['key'], number>> = {
    addresses: values.addresses.length,
    'emergency-contacts': values.emergencyContacts.length,
  };
  return (
    <TabRail
      aria-label={__('Sections')}
      variant="pill"
      renderPanel="none"
      overflow="none"
      selectedKey={activeSectionKey}
      onSelectionChange={(key) => onSelect(key as FormSection['key'])}
    >
      {FORM_SECTIONS.map(({ key, title, fields }) => {
        // A field's error counts once the field was touched or a submit was tried, so a new form
        // doesn't open with marks on its empty required fields. Only a plain true counts as
        // touched.
        const hasErrors = fields.some((name) => errors[name] && (submitCount > 0 || touched[name] === true));
        // Without errors or entries this is false and not a badge element, because an element that
        // renders nothing would still be a truthy suffix.
        const badge = (hasErrors || Boolean(counts[key])) && (
          <FormSectionBadge hasErrors={hasErrors} count={counts[key]} />
        );
        return <TabRail.Tab key={key} qaType={key} title={title()} suffix={badge} />;
      })}
    </TabRail>
  );
}

// The widths double as React keys, so they must stay different from each other.
FormSectionTabs.Skeleton = function TabsSkeleton() {
  return (
    <div className={wrappingRow}>
      {[76, 89, 98, 88].map((width) => (
        <Skeleton key={width} width={width} height={36} shape="rounded" />
      ))}
    </div>
  );
};
