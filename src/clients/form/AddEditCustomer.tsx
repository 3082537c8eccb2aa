/*
 * Shows the editor for adding a client or changing an existing one. Everything the form depends on
 * is loaded into the store first, and the form is mounted after that, because it takes its initial
 * values from the store once. The fields get their shared state through `ClientFormContext` and
 * their values through `FormBinding`. For an existing client the form can also read the record
 * again, and the latest values read are shared with the save through a ref.
 */
import { useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { Provider } from 'urql';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import {
  providerLanguageSelectors,
  referralSourceSelectors,
} from '#src/clients/setup/clientSettingSelectors.ts';
import { customersApi } from '#src/clients/shared/customersApi.ts';
import type { CustomerDetails } from '#src/clients/shared/CustomerV2.ts';
import { customerV2Selectors } from '#src/clients/shared/customerV2Selectors.ts';
import { __ } from '#src/clients/texts.ts';
import type { DuplicatesCheck } from '#src/clients/wire.ts';
import { providerAvailableChannelsSelectors } from '#src/core/entities/businessSelectors.ts';
import { providerApi } from '#src/core/entities/providerApi.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { store, type StoreState } from '#src/core/store/store.ts';
import { getPhonePrefix } from '#src/localisation/phones/phoneCountries.ts';
import { Editor } from '#src/shared-ui/editor/Editor.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { ClientFormContext } from './ClientFormContext.ts';
import { filterFormReferralSources } from './clientFormRules.ts';
import { newClientValues, storedClientValues } from './clientFormValues.ts';
import { FormSections } from './FormSections.tsx';
import { loadCustomerForEditing } from './loadCustomerForEditing.ts';
import { useSaveClient } from './useSaveClient.ts';

interface AddEditCustomerProps {
  /** Left out for a new client. */
  customerId?: string;
  searchText?: string;
  onSaved: (customer: CustomerDetails) => void;
  /** Called instead if the new client is known already. */
  onKnown?: (customer: CustomerDetails) => void;
  onClose: () => void;
}

/**
 * A new client has no record to load, so the first entry is then simply undefined. If one of the
 * requests fails, the whole load fails and the editor offers a retry.
 */
function loadForm(customerId: string | undefined) {
  // Taken before the requests start, so it tells what was in the store already. Languages are
  // requested when the list is empty, but channels when there is no list at all.
  const state = store.getState();
  return Promise.all([
    customerId && store.dispatch(loadCustomerForEditing(customerId)),
    customersApi.readAllReferralSourcesList(),
    providerLanguageSelectors.getEnabledLanguages(state).length ||
      providerApi.readProviderLanguagesConfiguration(),
    providerAvailableChannelsSelectors.getAvailableChannels(state) ??
      providerApi.readProviderAvailableChannels(),
  ]);
}

/** The form for a client's details, used everywhere. */
export default function AddEditCustomer(props: AddEditCustomerProps) {
  const { customerId, onClose } = props;
  const { loading, error, retry } = useLoadOnMount(() => loadForm(customerId));
  // `ClientForm` must not mount while loading: `storedClientValues` would read a record that may
  // not have arrived, and the form would keep those values.
  return (
    <Editor title={customerId ? __('Edit client') : __('Add a new client')} onClose={onClose}>
      {loading || error ? (
        <Editor.Waiting error={error} onRetry={retry} />
      ) : (
        <Provider value={mainGraphqlClient}>
          <ClientForm {...props} />
        </Provider>
      )}
    </Editor>
  );
}

/**
 * Gathers what the fields share beyond their values. Names and contact details are hidden for
 * existing clients according to permissions, but never for a new one, whose details the user is
 * typing in. A referral source that the filter rejects stays in the list for the client who has
 * it, and the choice is then disabled.
 */
function useFormState(customerId: string | undefined) {
  const customer = useSelector((state: StoreState) => customerV2Selectors.getCustomerV2(state, customerId));
  const source = useSelector((state: StoreState) =>
    customerV2Selectors.getCustomerV2ReferralSource(state, customerId),
  );
  const offered = filterFormReferralSources(useSelector(referralSourceSelectors.getReferralSourceList));
  const { canSeeCustomerFullName, canSeeCustomerContactDetails } = usePermissions();
  const [isAvatarUploading, setIsAvatarUploading] = useState(false);
  const [duplicateCustomerInfo, setDuplicateCustomerInfo] = useState<DuplicatesCheck | null>(null);
  return {
    customer,
    isAvatarUploading,
    setIsAvatarUploading,
    duplicateCustomerInfo,
    setDuplicateCustomerInfo,
    // The client keeps a source that can no longer be chosen.
    referralSourceList: source && !offered.includes(source) ? [...offered, source] : offered,
    disableReferralSourceEdit: source !== null && !filterFormReferralSources([source]).length,
    enabledLanguages: useSelector(providerLanguageSelectors.getEnabledLanguages),
    hidden: {
      lastName: customer !== null && !canSeeCustomerFullName,
      contact: customer !== null && !canSeeCustomerContactDetails,
    },
  };
}

function ClientForm({ customerId, searchText = '', onSaved, onKnown }: AddEditCustomerProps) {
  // Fixed at the first render. Later store changes don't alter these values, so they can't
  // overwrite what is being typed.
  const [initialValues] = useState(() => {
    const state = store.getState();
    if (customerId) return storedClientValues(state, customerId);
    return newClientValues(searchText, getPhonePrefix(providerSelectors.getProviderCountryCode(state) ?? ''));
  });
  const shared = useFormState(customerId);
  // Starts as the initial values and moves on with each new read. `useSaveClient` receives the ref
  // rather than a value, so it can see the newest stored values at the time of saving.
  const newest = useRef(initialValues);
  // The store must be refreshed before the values are taken from it, otherwise the ref would hold
  // the old record.
  async function readValues(id: string) {
    await store.dispatch(loadCustomerForEditing(id));
    newest.current = storedClientValues(store.getState(), id);
    return newest.current;
  }
  const save = useSaveClient({ customerId, newest, onSaved, onKnown });
  return (
    <ClientFormContext value={shared}>
      <FormBinding
        initialValues={initialValues}
        stored={customerId ? { read: () => readValues(customerId), tables: ['clients'] } : undefined}
        onSubmit={save}
      >
        <FormSections />
      </FormBinding>
    </ClientFormContext>
  );
}
