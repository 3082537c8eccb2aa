import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { onDataReset } from '#src/core/store/dataEpoch.ts';
import type { BillingInformation } from '#src/settings/wire.ts';

/** The fields that decide about the tax. */
type TaxedDetails = Pick<BillingInformation, 'countryCode' | 'stateProvince' | 'postalCode' | 'vatNumber'>;

const NOTHING_TYPED: TaxedDetails = { countryCode: '', stateProvince: '', postalCode: '', vatNumber: '' };

/** The billing details being typed, so that a purchase beside them can show its tax before anything is saved. */
const draftBillingDetailsStore = createStore(() => NOTHING_TYPED);
onDataReset(() => draftBillingDetailsStore.setState(NOTHING_TYPED));

export const useDraftBillingDetails = () => useStore(draftBillingDetailsStore);

/** Without a value everything is forgotten. */
export const updateDraftBillingDetails = ({
  countryCode,
  stateProvince,
  postalCode,
  vatNumber,
}: TaxedDetails = NOTHING_TYPED) =>
  draftBillingDetailsStore.setState({ countryCode, stateProvince, postalCode, vatNumber });
