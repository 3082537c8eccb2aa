/*
 * Lists whose name and address go on the invoices: a card for each legal entity, a card for the
 * business's own record, or an empty card if there is neither. useBillingProfile supplies the
 * records, and both kinds of card turn theirs into the props of DetailsCard. Editing goes two
 * ways. A legal entity opens the billing form at its own address, with the entity's id in the
 * query, while the business's record opens BillingAddressModal, whose Route has to be mounted on
 * this page.
 */
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { useMissingBillingDetailsCheck } from '#src/settings/shared/MissingBillingDetailsNotification.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { billingDetailsPath } from '#src/payment-processing/paths.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { BillingAddressModal } from '#src/settings/shared/BillingAddressModal.tsx';
import { getBillingAddressSummary } from '#src/settings/shared/billingInformation.ts';
import { EInvoicingBillingDetailsWarning } from '#src/settings/shared/EInvoicingBillingDetailsWarning.tsx';
import {
  billedFieldsOf,
  getLegalEntityVatNumber,
  type LegalEntity,
} from '#src/settings/shared/legalEntities.ts';
import type { ProviderBillingInformation } from '#src/settings/shared/ProviderBillingInformation.ts';
import { SettingsCard, SettingsEmptyStateCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { describeBilledEntity, useBillingProfile } from '#src/settings/shared/useBillingProfile.ts';
import { addressLabels } from '#src/shared-ui/address/addressLabels.ts';
import { EDIT_BILLING } from './editBilling.ts';
import { TaxFormsCard } from './TaxFormsCard.tsx';

/**
 * The id travels in the query, where the billing form's DetailsStep reads it. Without an id, that
 * step takes the first legal entity, if there is one.
 */
const editEntity = (legalEntityId?: string) =>
  navigateTo(billingDetailsPath(EDIT_BILLING), { queryParams: { legalEntityId } });

/** Whom the platform bills: each legal entity, or the business's own record. */
export default function BillingDetailsPage() {
  const { isKnown, error, retry, isByEntity, legalEntities, billingInformation } = useBillingProfile();
  // If anything is missing, the callout names it; only when nothing is does the e-invoicing
  // warning get its place. The two therefore never show together.
  const { missing } = useMissingBillingDetailsCheck();
  // Both checks ask for isKnown first, so an error that comes once the profile is known doesn't
  // take the page away. The error has to be tested before the skeleton, or a failed first load
  // would look like an endless one.
  if (!isKnown && error) return <SettingsErrorPlaceholder onRetry={retry} />;
  if (!isKnown) return <SettingsPageSkeleton.Page variant="article" />;

  // Serves the empty card, where there is no entity whose id could be sent. A business billed by
  // entity gets the form without an id, any other the address modal.
  const add = () => (isByEntity ? editEntity() : BillingAddressModal.navigateTo());
  return (
    <SettingsSubpage
      title={__('Billing details')}
      description={__('The name and address on your invoices from Quorvel')}
    >
      {missing.length > 0 ? (
        <Callout
          variant="warning"
          title={__('Your invoices need more details')}
          description={__('Add the missing details: %{details}', { details: missing.join(comma()) })}
        >
          <Button onAction={() => BillingAddressModal.navigateTo()}>{__('Add')}</Button>
        </Callout>
      ) : (
        <EInvoicingBillingDetailsWarning />
      )}
      {legalEntities.map((entity, index) => (
        <EntityCard key={entity.id} entity={entity} isBilled={index === 0 && legalEntities.length > 1} />
      ))}
      {billingInformation && <RecordCard details={billingInformation} />}
      {!legalEntities.length && !billingInformation && (
        <SettingsEmptyStateCard
          about="documents"
          header={__('No billing details yet')}
          description={__('Provide the details that you would like to appear on your invoice')}
          action={{ text: __('Add billing details'), onAction: add }}
        />
      )}
      <TaxFormsCard legalEntities={legalEntities} />
      <BillingAddressModal.Route />
    </SettingsSubpage>
  );
}

interface DetailsCardProps {
  title: string;
  address: string;
  /**
   * Without a number the whole row is left out, whereas an empty address keeps its row and shows a
   * dash.
   */
  vatNumber: string | undefined;
  /**
   * Set for the first entity only, and only if there are several. With two entities the first gets
   * the tag; with a single one, the length check fails and no card has it, as there is nothing to
   * tell apart.
   */
  isBilled?: boolean;
  onEdit: () => void;
}

/**
 * Names, addresses and tax numbers are wrapped in bdi because they may run in the other direction
 * than the page, and would otherwise disturb the order of the text around them.
 */
function DetailsCard({ title, address, vatNumber, isBilled, onEdit }: DetailsCardProps) {
  // The label of the tax number follows the country of the business, so it is the same on each
  // card, whatever country the entity's address is in.
  const countryCode = useSelector(providerSelectors.getProviderCountryCode);
  return (
    <SettingsCard
      title={<bdi>{title}</bdi>}
      description={isBilled && <Tag variant="info">{__('On your invoices')}</Tag>}
      titleSuffix={
        <Link text={__('Edit')} aria-label={__('Edit %{name}', { name: title })} onAction={onEdit} />
      }
    >
      <DescriptionList>
        <DescriptionList.Item title={__('Address')} description={<bdi>{address || '-'}</bdi>} />
        {vatNumber && (
          <DescriptionList.Item
            title={addressLabels(countryCode).taxNumber}
            description={<bdi>{vatNumber}</bdi>}
          />
        )}
      </DescriptionList>
    </SettingsCard>
  );
}

function EntityCard({ entity, isBilled }: { entity: LegalEntity; isBilled: boolean }) {
  const { title, description } = describeBilledEntity(entity);
  return (
    <DetailsCard
      title={title}
      isBilled={isBilled}
      address={description}
      vatNumber={getLegalEntityVatNumber(billedFieldsOf(entity))}
      onEdit={() => editEntity(entity.id)}
    />
  );
}

/**
 * Passes no isBilled, so the business's own record never carries the tag, even when it stands next
 * to entity cards.
 */
function RecordCard({ details }: { details: ProviderBillingInformation }) {
  const { title, description } = getBillingAddressSummary(details);
  return (
    <DetailsCard
      title={title}
      address={description}
      vatNumber={details.vatNumber}
      onEdit={() => BillingAddressModal.navigateTo()}
    />
  );
}
