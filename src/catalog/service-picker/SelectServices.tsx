/*
 * Connects the shared services dialog to this business's offers: the list comes from the store,
 * and readOfferCatalog is passed along to load it.
 */
import { useSelector } from 'react-redux';
import { readOfferCatalog } from '#src/catalog/services/readOfferCatalog.ts';
import type { OfferItem } from '#src/catalog/shared/OfferItem.ts';
import { getAllOffers } from '#src/catalog/shared/useServiceOptionGroups.ts';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import {
  SelectServicesModal,
  type SelectServicesModalProps,
} from '#src/shared-ui/select-services/SelectServicesModal.tsx';

export type SelectServicesProps = Omit<
  SelectServicesModalProps<OfferItem>,
  'offers' | 'loadOffers' | 'closeModal'
>;

export default function SelectServices(props: SelectServicesProps & RoutedModalProps) {
  // The two offer props come after the spread, so they win over anything of the same name in
  // props.
  return <SelectServicesModal {...props} offers={useSelector(getAllOffers)} loadOffers={readOfferCatalog} />;
}
