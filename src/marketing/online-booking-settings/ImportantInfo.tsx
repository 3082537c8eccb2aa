/*
 * Shows the business's free text for clients on a settings card and edits it in a modal with a
 * route of its own. The card's button only navigates; the settings page mounts the modal's Route
 * beside the card and passes the same text to both. On submit the form values go to
 * updateOnlineBookingsSettings, with closeModal as its callback.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/marketing/texts.ts';
import { PROFILE_TEXT_LIMIT } from '#src/marketing/wire.ts';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { updateOnlineBookingsSettings } from './onlineBookingSettingsApi.ts';
import { storedPart } from './storedPart.ts';

interface ImportantInfo {
  /** Empty for none. */
  marketplaceInfo: string;
}

const Fields = FormBinding.of<ImportantInfo>();

/**
 * The form has a single field, so a save sends that field alone and leaves other settings out of
 * the request. The mapping given to storedPart must yield the same shape as initialValues.
 */
function EditImportantInfo({ marketplaceInfo, closeModal }: ImportantInfo & RoutedModalProps) {
  return (
    <FormBinding
      initialValues={{ marketplaceInfo }}
      stored={storedPart((settings) => ({ marketplaceInfo: settings.marketplaceInfo }))}
      onSubmit={(values) => updateOnlineBookingsSettings(values, closeModal)}
    >
      <SettingsModalForm title={__('Important info')} isEdit hideOptions width="medium" onClose={closeModal}>
        <Fields.TextArea
          name="marketplaceInfo"
          label={__('Text for clients')}
          rows={6}
          maxLength={PROFILE_TEXT_LIMIT}
        />
      </SettingsModalForm>
    </FormBinding>
  );
}

export const EditImportantInfoModal = createModalRoute<ImportantInfo>(
  EditImportantInfo,
  'edit-important-info',
);

/**
 * pre-wrap keeps the line breaks typed into the text area, and "anywhere" lets a long unbroken
 * word wrap instead of running out of the card.
 */
const copy = css({ whiteSpace: 'pre-wrap', overflowWrap: 'anywhere' });

/**
 * Empty text counts as none: the button then reads "Add" and no text element is rendered.
 */
export const ImportantInfoSection = ({ marketplaceInfo }: ImportantInfo) => (
  <SettingsCard
    title={__('Important info')}
    description={__(
      'Display additional information for clients to see when booking an appointment or buying a gift card or membership',
    )}
    titleSuffix={
      <Button variant="secondary" size="s" onAction={() => EditImportantInfoModal.navigateTo()}>
        {marketplaceInfo ? __('Edit') : __('Add')}
      </Button>
    }
  >
    {marketplaceInfo && (
      <Text className={copy} qaType="marketplace-info-copy">
        {marketplaceInfo}
      </Text>
    )}
  </SettingsCard>
);
