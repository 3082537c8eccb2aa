import { useState } from 'react';
import { useSelector } from 'react-redux';
import { Provider } from 'urql';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { RetryErrorPlaceholder } from '#src/clients/loading/RetryErrorPlaceholder.tsx';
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
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { getPhonePrefix } from '#src/localisation/phones/phoneCountries.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { UnsavedFormPrompt } from '#src/shared-ui/unsaved-changes/UnsavedFormPrompt.tsx';
import { ClientFormContext } from './ClientFormContext.ts';
import { filterFormReferralSources } from './clientFormRules.ts';
import { newClientValues, storedClientValues } from './clientFormValues.ts';
import { FormSections } from './FormSections.tsx';
import { FormSectionTabs } from './FormSectionTabs.tsx';
import { loadCustomerForEditing } from './loadCustomerForEditing.ts';
import { useSaveClient } from './useSaveClient.ts';

const column = css({ width: 'fullWidth', maxWidth: '[720px]', marginInline: 'auto', paddingBlockEnd: '600' });

interface AddEditCustomerProps {
  /** Left out for a new client. */
  customerId?: string;
  searchText?: string;
  onSaved: (customer: CustomerDetails) => void;
  onClose: () => void;
}

function loadForm(customerId: string | undefined) {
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

const titleOf = (customerId: string | undefined) => (customerId ? __('Edit client') : __('Add a new client'));

/** The one form for a client's details. */
export default function AddEditCustomer(props: AddEditCustomerProps) {
  const { customerId, onClose } = props;
  const { loading, error, retry } = useLoadOnMount(() => loadForm(customerId));
  const title = titleOf(customerId);
  return (
    <Modal.FullScreen isOpen title={title} onClose={onClose}>
      {loading || error ? (
        <>
          <Modal.FullScreen.Header title={title} onClose={onClose} />
          <Modal.FullScreen.Container>
            <div className={column}>
              <RetryErrorPlaceholder hasError={Boolean(error)} onRetry={retry}>
                <FormSectionTabs.Skeleton />
                <Skeleton height={420} css={{ marginBlockStart: '300' }} />
              </RetryErrorPlaceholder>
            </div>
          </Modal.FullScreen.Container>
        </>
      ) : (
        <Provider value={mainGraphqlClient}>
          <ClientForm {...props} />
        </Provider>
      )}
    </Modal.FullScreen>
  );
}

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
    // A client keeps a source that is no longer offered.
    referralSourceList: source && !offered.includes(source) ? [...offered, source] : offered,
    disableReferralSourceEdit: source !== null && !filterFormReferralSources([source]).length,
    enabledLanguages: useSelector(providerLanguageSelectors.getEnabledLanguages),
    hidden: {
      lastName: customer !== null && !canSeeCustomerFullName,
      contact: customer !== null && !canSeeCustomerContactDetails,
    },
  };
}

function ClientForm({ customerId, searchText = '', onSaved, onClose }: AddEditCustomerProps) {
  const [initialValues] = useState(() => {
    const state = store.getState();
    if (customerId) return storedClientValues(state, customerId);
    return newClientValues(searchText, getPhonePrefix(providerSelectors.getProviderCountryCode(state) ?? ''));
  });
  const shared = useFormState(customerId);
  const save = useSaveClient({ customerId, initialValues, onSaved });
  const title = titleOf(customerId);

  const buttons = (
    <>
      <Button variant="secondary" onAction={onClose}>
        {__('Close')}
      </Button>
      <FormSubmitButton isDisabled={shared.isAvatarUploading}>{__('Save')}</FormSubmitButton>
    </>
  );
  return (
    <ClientFormContext value={shared}>
      <FormBinding initialValues={initialValues} onSubmit={save}>
        <Modal.FullScreen.Header title={title} suffix={buttons} />
        <Modal.FullScreen.Container>
          <FormBinding.Form className={column}>
            <FormSections />
          </FormBinding.Form>
        </Modal.FullScreen.Container>
        <UnsavedFormPrompt />
      </FormBinding>
    </ClientFormContext>
  );
}
