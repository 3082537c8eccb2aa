/*
 * Links a portfolio picture to a service, or removes the link. Choosing from the list and pressing
 * the remove button both go through tag, which sends the request, reports the outcome and closes
 * the dialog on success. The picker's id is cut down to its digits first, so "s12" is sent as
 * "12".
 */
import { ServiceListPicker } from '#src/catalog/shared/ServiceListPicker.tsx';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { __ } from '#src/marketing/texts.ts';
import { isImageTagged, type PortfolioImage, tagPortfolioImage } from './portfolioApi.ts';

/** Chooses the service that the picture shows. */
export function TagPortfolioImage({ image, onClose }: { image: PortfolioImage; onClose: () => void }) {
  // The empty handler for a rejection keeps the dialog open for another try. The failure message
  // is left to withOutcome, so nothing more is reported here.
  const tag = (serviceId: string) =>
    withOutcome(tagPortfolioImage(image.id, serviceId), {
      done: serviceId ? __('Clients can now book this look') : __('The service no longer shows this photo'),
      failed: __('The photo couldn’t be updated. Please try again.'),
    }).then(onClose, () => {});
  return (
    <Modal isOpen title={__('Tag with a service')} onClose={onClose}>
      <Modal.Header description={__('Clients who like the photo can book the service you choose.')} />
      <Modal.Body>
        <Modal.Body.Section>
          {/* The picker puts the kind before a service's id: "s12". */}
          <ServiceListPicker onSubmit={({ id }) => void tag(id.replace(/\D/g, ''))} />
        </Modal.Body.Section>
      </Modal.Body>
      {isImageTagged(image) && (
        <Modal.Footer align="end">
          <Button variant="secondary" onAction={() => tag('')}>
            {__('Remove service')}
          </Button>
        </Modal.Footer>
      )}
    </Modal>
  );
}
