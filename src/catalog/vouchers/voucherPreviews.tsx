/*
 * Shows the voucher as it will look while it is being edited, either in a side panel or in a modal
 * with its own route. Both wrap LivePreview, which combines the current form values with a redeem
 * text and a location picture from the store. They call useVoucherForm, directly or through
 * LivePreview, and so must be rendered where that hook finds the form.
 */
import { useSelector } from 'react-redux';
import type { ServiceSelection } from '#src/catalog/shared/ServicePickerField.tsx';
import { getAllOffers } from '#src/catalog/shared/useServiceOptionGroups.ts';
import { __ } from '#src/catalog/texts.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { TitledPreviewCard } from './TitledPreviewCard.tsx';
import { offerItemIdsOf } from './voucherForm.ts';
import { useVoucherForm } from './voucherSteps.tsx';
import { VoucherTemplatePreview } from './VoucherTemplatePreview.tsx';
import { getRedeemOnServicesLabel } from './voucherTerms.ts';

interface Redeemable {
  selectedServices: ServiceSelection;
  servicesCount: number;
}

function getRedeemText(state: StoreState, { selectedServices, servicesCount }: Redeemable) {
  // Only a single service is named. If all services are selected there is no id list, and the text
  // falls back to the count.
  const onlyId = servicesCount === 1 && offerItemIdsOf(selectedServices)?.[0];
  const only = onlyId ? getAllOffers(state).find(({ id }) => id === onlyId) : undefined;
  // The label takes minutes: 5400 seconds become 90. If the offer isn't found, name and duration
  // are undefined and one service reads "Redeem on 1 service".
  return getRedeemOnServicesLabel(servicesCount, only?.name, only && only.durationInSeconds / 60);
}

/** The picture of the first location is used for all of them. */
function getLocationPicture(state: StoreState) {
  // Without any location there is no picture, and the preview gets undefined.
  const [first] = locationSelectors.getExistingLocationList(state);
  return (first && locationSelectors.getLocationAvatar(state, first.id)?.mediumUrl) ?? undefined;
}

/**
 * The hooks are called within the props, which is allowed because they run unconditionally and in
 * the same order on each render.
 */
const LivePreview = (redeemable: Redeemable) => (
  <VoucherTemplatePreview
    wizardPreview
    voucherValues={useVoucherForm().values}
    redeemText={useSelector((state: StoreState) => getRedeemText(state, redeemable))}
    imageUrl={useSelector(getLocationPicture)}
    overWriteBackground="white"
  />
);

export const VoucherPreviewPanel = (redeemable: Redeemable) => (
  <TitledPreviewCard
    as="aside"
    title={__('Voucher preview')}
    subtitlePrefix={__('Voucher name')}
    subTitle={useVoucherForm().values.name}
  >
    <div className={css({ padding: '300' })}>
      <LivePreview {...redeemable} />
    </div>
  </TitledPreviewCard>
);

/**
 * The caller supplies the selection and the count, the modal route supplies closeModal.
 */
const PreviewDialog = ({ closeModal, selectedServices, servicesCount }: Redeemable & RoutedModalProps) => (
  <Modal isOpen title={__('Voucher preview')} qaType="preview-modal" onClose={closeModal}>
    <Modal.Header />
    <Modal.Body>
      <Modal.Body.Section css={{ paddingBlockEnd: '300' }}>
        <LivePreview selectedServices={selectedServices} servicesCount={servicesCount} />
      </Modal.Body.Section>
    </Modal.Body>
  </Modal>
);

export const VoucherPreviewModal = createModalRoute<Redeemable>(PreviewDialog, 'preview');
