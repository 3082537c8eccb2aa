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
    // The title and the edges of the panel around the picker belong to it.
    const panel = target instanceof Element && target.closest('section');
    const isInside = panel && panel.querySelector('[data-qa="customer-picker"]');
    if (!isInside && !isModalOpen(AddClientModal.urlPartial)) onOutsideClick?.();
  });
  useEffect(() => {
    // Buttons keep their presses to themselves, so only the capturing phase hears of all.
    document.addEventListener('pointerdown', pressed, true);
    return () => document.removeEventListener('pointerdown', pressed, true);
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
