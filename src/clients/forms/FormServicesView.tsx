/*
 * Shows the shared service picker in a modal as a plain list: submitting does nothing, and a
 * filter narrows its categories to the form's services. The filter is memoized, so the picker gets
 * a new function only when servicesIds changes.
 */
import { useMemo } from 'react';
import { ServiceListPicker } from '#src/catalog/shared/ServiceListPicker.tsx';
import { __ } from '#src/clients/texts.ts';
import { noop } from '#src/core/values/checks.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';

type Categories = { items: { id: string }[] }[];

/** A read-only list of the services that require a form. Without ids it applies to all services. */
export function FormServicesView({
  servicesIds,
  onClose,
}: {
  servicesIds: readonly string[];
  onClose: () => void;
}) {
  const filterFunction = useMemo(() => {
    // The picker's ids are compared by their digits alone, so 'x42' matches '42'; servicesIds must
    // therefore hold bare digits.
    const isListed = ({ id }: { id: string }) =>
      !servicesIds.length || servicesIds.includes(id.replace(/\D/g, ''));
    return (categories: Categories) => categories.map(({ items }) => ({ items: items.filter(isListed) }));
  }, [servicesIds]);
  return (
    <Modal isOpen title={__('Services')} onClose={onClose}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <ServiceListPicker onSubmit={noop} filterFunction={filterFunction} />
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}
