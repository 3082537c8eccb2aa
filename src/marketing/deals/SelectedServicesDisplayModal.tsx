/*
 * Ties a modal to an address that carries a location's id. The id is looked up in the dictionary
 * given to the route, so the modal keeps no selection of its own.
 */
import { useEffect } from 'react';
import { ApplicableServices } from '#src/catalog/shared/ApplicableServices.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { __ } from '#src/marketing/texts.ts';
import type { SelectedServices } from '#src/marketing/wire.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

interface SelectedServicesDisplayProps {
  selectedServicesByLocationDict: Readonly<Record<string, SelectedServices>>;
}

function SelectedServicesDisplay({
  selectedServicesByLocationDict: dict,
  match,
  closeModal,
}: SelectedServicesDisplayProps & RoutedModalProps) {
  const selected = dict[match.params.locationId ?? ''];
  // The address may name a location without an entry in the dictionary. The modal then closes with
  // a redirect, from an effect because rendering must stay free of side effects, and renders
  // nothing meanwhile.
  useEffect(() => {
    if (!selected) closeModal({ redirect: true });
  }, [selected, closeModal]);
  if (!selected) return null;
  return (
    <Modal isOpen size="wide" mobileHeight="high" title={__('Applicable services')} onClose={closeModal}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <ApplicableServices {...selected} />
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}

/** Shows which services a deal covers at a location. */
export const SelectedServicesDisplayModal = createModalRoute<SelectedServicesDisplayProps>(
  SelectedServicesDisplay,
  'selected-services-display-modal',
  'locationId',
);
