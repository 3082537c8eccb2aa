/*
 * Gallery examples of the service modal, one with offers and one whose loading fails. `Choice`
 * mounts the modal on a press and prints the submitted choice as JSON beside the button.
 */
import { useState } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { SelectServicesModal } from './SelectServicesModal.tsx';

const category = { id: 'hair', name: 'Hair', sortingId: 1 };
/**
 * The index is both the sorting id and the source of the price: `Cut` is 0 and costs 30, `Perm` is
 * 3 and costs 60.
 */
const OFFERS = ['Cut', 'Colour', 'Blow dry', 'Perm'].map((name, sortingId) => ({
  id: name,
  name,
  sortingId,
  category,
  description: '45 min',
  retailPrice: 30 + sortingId * 10,
  priceType: 'fixed',
}));

/**
 * With `fails`, everything is preselected but there are no offers, so Apply stays disabled
 * although an empty choice is allowed.
 */
function Choice({ fails }: { fails?: boolean }) {
  const [isOpen, setIsOpen] = useState(false);
  const [chosen, setChosen] = useState({});
  return (
    <>
      <Button onAction={() => setIsOpen(true)}>{fails ? 'Fail to load' : 'Choose'}</Button>{' '}
      <output>{JSON.stringify(chosen)}</output>
      {isOpen && (
        <SelectServicesModal
          offers={fails ? [] : OFFERS}
          loadOffers={() => (fails ? Promise.reject(new Error('The catalog was lost')) : Promise.resolve())}
          initialSelected={{ selectedAll: fails }}
          allowNoServiceSelected
          onSubmit={setChosen}
          closeModal={() => setIsOpen(false)}
        />
      )}
    </>
  );
}

export default { Loaded: () => <Choice />, Failed: () => <Choice fails /> };
