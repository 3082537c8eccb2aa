import { useEffect, useEffectEvent, useState } from 'react';
import { AddClientModal } from '#src/clients/form/clientFormModals.tsx';
import { ClientSearch, type ClientSearchProps } from '#src/clients/picker/ClientSearch.tsx';
import { CustomersList } from '#src/clients/picker/CustomersList.tsx';
import { SearchCustomerInput } from '#src/clients/picker/SearchCustomerInput.tsx';
import { isModalOpen } from '#src/core/routing/modalUrl.ts';
import type { CustomerDetails } from './CustomerV2.ts';

interface CustomerPickerProps extends Omit<ClientSearchProps, 'onAdd'> {
  /** Called for a client who was added here, instead of `onSelectCustomer`. */
  onCreateCustomer?: (customer: CustomerDetails) => void;
  onOutsideClick?: () => void;
}

/** Chooses a client by name, email or number, adds a new one, or chooses a walk-in. */
export function CustomerPicker({ onCreateCustomer, onOutsideClick, ...search }: CustomerPickerProps) {
  const [searchText, setSearchText] = useState('');

  const pressed = useEffectEvent(({ target }: MouseEvent) => {
    const isInside = target instanceof Element && target.closest('[data-qa="customer-picker"]');
    if (!isInside && !isModalOpen(AddClientModal.urlPartial)) onOutsideClick?.();
  });
  useEffect(() => {
    document.addEventListener('pointerdown', pressed);
    return () => document.removeEventListener('pointerdown', pressed);
  }, []);

  const add = (text: string) => {
    setSearchText(text);
    AddClientModal.navigateTo();
  };
  const chooseNew = (customer: CustomerDetails) => {
    search.setCustomerId?.(customer.id);
    (onCreateCustomer ?? search.onSelectCustomer)?.(customer);
    search.postSelectionAction?.();
  };
  return (
    <>
      <ClientSearch {...search} onAdd={add} />
      <AddClientModal.Route searchText={searchText} onCreated={chooseNew} />
    </>
  );
}
CustomerPicker.displayName = 'Customers.CustomerPicker';
CustomerPicker.SearchCustomerInput = SearchCustomerInput;
CustomerPicker.CustomersList = CustomersList;
