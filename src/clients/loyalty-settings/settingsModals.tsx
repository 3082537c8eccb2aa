/*
 * Provides the three modals in which sale items, terms and theme of the loyalty program are
 * edited. Each one fills a form from the setting it gets as a prop, and also tells the form how to
 * read the stored values again. On submit it sends just its own part of the setting through the
 * shared `save` and closes once that has finished. The exported routes are what the settings page
 * navigates to and renders.
 */
import { useState } from 'react';
import type { ServiceMenu } from '#src/catalog/shared/useServiceOptionGroups.ts';
import { writeProgram } from '#src/clients/loyalty-program/loyaltyProgram.ts';
import {
  settings_loyaltyWorkspaceSetting,
  settings_updateLoyaltyWorkspaceSetting,
} from '#src/clients/loyalty-program/loyaltyProgram.graphql.ts';
import { __ } from '#src/clients/texts.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type { Loyalty_UpdateLoyaltyWorkspaceSettingInput } from '#src/core/graphql/types.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { StoredValues } from '#src/shared-ui/forms/storedValues.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { LoyaltyThemePicker, LoyaltyThemePreview } from './themeParts.tsx';
import { LoyaltyMembershipsField, LoyaltyProductsField, LoyaltyServicesField } from './saleItemFields.tsx';
import {
  menuKeys,
  type SaleItemValues,
  toSaleItems,
  toSaleItemsInput,
  type WorkspaceSetting,
} from './saleItems.ts';

/**
 * Limits what can be typed. Surrounding blanks count towards it, as they are trimmed only on
 * submit.
 */
const TERMS_MAX_LENGTH = 5000;

/**
 * The input may hold a part of the setting, and each modal passes only the fields it edits. The
 * promise is returned so that callers can wait before they close.
 */
const save = (input: Loyalty_UpdateLoyaltyWorkspaceSettingInput) =>
  withOutcome(writeProgram(settings_updateLoyaltyWorkspaceSetting, { input }), {
    done: __('Loyalty settings updated'),
    failed: __('Loyalty settings update failed'),
  });

/**
 * Describes how to read a modal's values anew. `toValues` has to give the same shape as the
 * modal's `initialValues`, since both belong to one form and share the type `Values`.
 */
const storedBy = <Values,>(toValues: (setting: WorkspaceSetting) => Values): StoredValues<Values> => ({
  async read() {
    const { loyaltyWorkspaceSetting } = await readOrThrow(settings_loyaltyWorkspaceSetting, {});
    // The program may no longer exist by the time of reading. Without this check, `toValues` would
    // be called with null.
    if (!loyaltyWorkspaceSetting) throw GONE;
    return toValues(loyaltyWorkspaceSetting);
  },
  tables: ['loyaltySettings'],
});

interface SettingProps {
  setting: WorkspaceSetting;
}

/**
 * Ties the field names to the keys of the values, so a misspelt name doesn't compile.
 */
const SaleItems = FormBinding.of<SaleItemValues>();

function EditSaleItems({
  setting,
  menu,
  closeModal,
}: SettingProps & { menu: ServiceMenu } & RoutedModalProps) {
  // Worked out once, on mounting. `toSaleItems` builds new objects on each call, so without the
  // state a rerender of the page would hand the form different initial values while somebody is
  // editing.
  const [initialValues] = useState(() => toSaleItems(setting, menuKeys(menu)));
  async function submit(values: SaleItemValues) {
    // Closing comes after the await, so a rejected save leaves the modal open with what was
    // entered.
    await save(toSaleItemsInput(values));
    closeModal();
  }
  // The stored setting passes through the same conversion and menu as the initial values.
  // Otherwise a setting with, say, all levels but selected packages would be listed differently in
  // the two.
  return (
    <FormBinding
      initialValues={initialValues}
      stored={storedBy((stored) => toSaleItems(stored, menuKeys(menu)))}
      onSubmit={submit}
    >
      <SettingsModalForm title={__('Items that earn points and tier progress')} onClose={() => closeModal()}>
        <LoyaltyServicesField menu={menu} />
        <LoyaltyProductsField />
        <LoyaltyMembershipsField />
        <SaleItems.SwitchField name="giftCardsEnabled" label={__('Gift cards and vouchers')} />
        <SaleItems.SwitchField name="serviceAddOnIncluded" label={__('Service add-ons')} />
        <SaleItems.SwitchField name="serviceChargeIncluded" label={__('Service charges')} />
        <SaleItems.SwitchField name="taxesIncluded" label={__('Taxes')} />
      </SettingsModalForm>
    </FormBinding>
  );
}

/**
 * The route needs the menu as well as the setting, because services can't be shown or resolved
 * without it.
 */
export const EditSaleItemsModal = createModalRoute<SettingProps & { menu: ServiceMenu }>(
  EditSaleItems,
  'sale-items',
);

interface TermsValues {
  terms: string;
}

const Terms = FormBinding.of<TermsValues>();

function EditTerms({ setting, closeModal }: SettingProps & RoutedModalProps) {
  async function submit({ terms }: TermsValues) {
    // Terms of nothing but blanks are saved as an empty text, which the settings page shows as "No
    // terms yet".
    await save({ terms: terms.trim() });
    closeModal();
  }
  return (
    <FormBinding
      initialValues={{ terms: setting.terms }}
      stored={storedBy(({ terms }) => ({ terms }))}
      onSubmit={submit}
    >
      <SettingsModalForm title={__('Terms of your program')} onClose={() => closeModal()}>
        <Terms.TextArea
          name="terms"
          label={__('Terms')}
          qaType="edit-terms-modal-terms-textarea"
          rows={8}
          maxLength={TERMS_MAX_LENGTH}
        />
      </SettingsModalForm>
    </FormBinding>
  );
}

export const EditTermsModal = createModalRoute<SettingProps>(EditTerms, 'terms');

/**
 * From the tablet breakpoint on, the preview gets a fixed 240px and the picker the rest. The
 * minimum of 0 lets the picker's column shrink below the width of its content.
 */
const sideBySide = css({
  display: 'grid',
  gap: '300',
  tablet: { gridTemplateColumns: 'minmax(0, 1fr) 240px', alignItems: 'start' },
});

/** Shown beside the themes. On a phone it would be out of sight below them, so there a button opens it. */
function ThemePreview({ theme }: { theme: string }) {
  const isWide = useIsAboveBreakpoint('tablet');
  const [isOpen, setIsOpen] = useState(false);
  // Comes after both hooks, because they have to run in the same order on each render, whatever
  // the width. `isOpen` outlives a change of width: if the screen widens while the preview is open
  // and narrows again, the modal is back.
  if (isWide) return <LoyaltyThemePreview theme={theme} />;
  const close = () => setIsOpen(false);
  return (
    <>
      <Button variant="secondary" qaType="edit-theme-modal-preview-button" onAction={() => setIsOpen(true)}>
        {__('Preview')}
      </Button>
      {isOpen && (
        <Modal isOpen compactHeader title={__('Preview')} onClose={close}>
          <Modal.Header />
          <Modal.Body>
            <Modal.Body.Section>
              <LoyaltyThemePreview theme={theme} />
            </Modal.Body.Section>
          </Modal.Body>
        </Modal>
      )}
    </>
  );
}

/**
 * The picker and the preview both read `values.theme`, so a click shows in the preview at once,
 * while nothing is saved until the form is submitted.
 */
function EditTheme({ setting, closeModal }: SettingProps & RoutedModalProps) {
  async function submit({ theme }: { theme: string }) {
    await save({ theme });
    closeModal();
  }
  return (
    <FormBinding
      initialValues={{ theme: setting.theme }}
      stored={storedBy(({ theme }) => ({ theme }))}
      onSubmit={submit}
    >
      {({ values, setFieldValue }) => (
        <SettingsModalForm width="table" title={__('Theme')} onClose={() => closeModal()}>
          <div className={sideBySide}>
            <LoyaltyThemePicker
              theme={values.theme}
              onChange={(theme) => void setFieldValue('theme', theme)}
            />
            <ThemePreview theme={values.theme} />
          </div>
        </SettingsModalForm>
      )}
    </FormBinding>
  );
}

export const EditThemeModal = createModalRoute<SettingProps>(EditTheme, 'theme');
