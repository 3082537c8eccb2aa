import { useRef, useState } from 'react';
import { EDITOR_COLUMN } from '#src/catalog/section-form/editorColumn.ts';
import { FormSection, GenderSelect } from '#src/catalog/section-form/formParts.tsx';
import { EditorWaiting } from '#src/catalog/section-form/SectionedEditor.tsx';
import { useFirstValue } from '#src/catalog/section-form/useFirstValue.ts';
import { copyName, refusalWith, startingCategoryId } from '#src/catalog/services/formRules.ts';
import { returnToMenu } from '#src/catalog/services/menuFlows.ts';
import { CategorySelect } from '#src/catalog/services/menuModals.tsx';
import { services_savePackage } from '#src/catalog/services/serviceMenu.graphql.ts';
import { isOnMenu, serviceMenuItemsStore } from '#src/catalog/services/serviceMenuItemsStore.ts';
import { __ } from '#src/catalog/texts.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';
import {
  type BundleValues,
  getBundleFormDefaults,
  toBundleInput,
  toBundleValues,
  validateBundle,
} from './bundleForm.ts';
import { services_package } from './bundles.graphql.ts';
import { BundleServices } from './BundleServices.tsx';

const { Header, Container } = Modal.FullScreen;

export default function BundleEditor() {
  const { mode, packageId = '' } = useRouteParams();
  const isBlank = packageId === 'new';
  const [{ data, error }, retry] = useGatewayQuery({
    query: services_package,
    variables: { id: packageId },
    requestPolicy: 'network-only',
    pause: isBlank,
  });
  const stored = data && toBundleValues(data.bundle);
  const loaded =
    stored && (mode === 'edit' ? { ...stored, id: packageId } : { ...stored, name: copyName(stored.name) });
  const values = useFirstValue(isBlank ? getBundleFormDefaults(startingCategoryId()) : loaded);
  const title = mode === 'edit' ? __('Edit bundle') : __('New bundle');
  return (
    <Modal.FullScreen isOpen title={title} onClose={returnToMenu}>
      {values ? (
        <BundleForm title={title} initialValues={values} />
      ) : (
        <EditorWaiting title={title} error={error} onRetry={() => retry()} onClose={returnToMenu} />
      )}
    </Modal.FullScreen>
  );
}

const confirmOfflineProfiles = (profiles: readonly { name: string }[]) =>
  confirm({
    title: __('Save and take locations offline?'),
    content: __('Clients will have nothing left to book online at: %{locations}', {
      locations: profiles.map(({ name }) => name).join(comma()),
    }),
    ctaLabel: __('Save anyway'),
    variant: 'warning',
  }).then(
    () => true,
    () => false,
  );

function BundleForm({ title, initialValues }: { title: string; initialValues: BundleValues }) {
  const isSaved = useRef(false);
  const [ownPath] = useState(location.pathname);
  const withKey = useIdempotencyKey((lost: BundleValues) => !lost.id && isOnMenu('package', lost.name));

  async function save(values: BundleValues, helpers: FormHelpers<BundleValues>): Promise<void> {
    const { data, error } = await withKey(values, (idempotencyKey) =>
      mainGraphqlClient
        .mutation(services_savePackage, { input: { ...toBundleInput(values), idempotencyKey } })
        .toPromise(),
    );
    const question = refusalWith(error, 'CONFIRMATION_REQUIRED');
    if (question) {
      const isConfirmed = await confirmOfflineProfiles(
        question.affectedLocationProfiles as { name: string }[],
      );
      return isConfirmed ? save({ ...values, confirmOfflineLocationProfiles: true }, helpers) : undefined;
    }
    if (refusalWith(error, 'name-not-unique'))
      return helpers.setErrors({ name: __('A bundle with this name already exists') });
    if (!data)
      return helpers.setErrors({ _error: __("The bundle couldn't be saved. Your changes are still here.") });
    serviceMenuItemsStore.putEntry(data.saved);
    toastService.addSuccessToast(values.id ? __('Bundle updated') : __('Bundle created'));
    isSaved.current = true;
    returnToMenu();
  }

  return (
    <FormBinding initialValues={initialValues} validate={validateBundle} onSubmit={save}>
      {({ dirty, values }) => (
        <>
          <Header
            title={title}
            onClose={returnToMenu}
            suffix={<FormSubmitButton>{__('Save')}</FormSubmitButton>}
          />
          <Container>
            <FormBinding.Form
              {...FormStructure.getWrapperProps({
                hasDivider: true,
                css: EDITOR_COLUMN,
              })}
            >
              <FormSection title={__('Basic details')}>
                <FormBinding.FormError />
                <FormBinding.NextDSTextField name="name" label={__('Bundle name')} maxLength={255} />
                <CategorySelect name="categoryId" />
                <FormBinding.NextDSTextArea name="description" label={__('Description')} maxLength={1000} />
              </FormSection>
              <BundleServices values={values} />
              <FormSection title={__('Online booking')}>
                <FormBinding.NextDSSwitchField
                  name="onlineBookingEnabled"
                  label={__('Clients can book it online')}
                />
                <GenderSelect />
              </FormSection>
            </FormBinding.Form>
          </Container>
          <UnsavedChangesPrompt promptWhen={dirty} basePath={ownPath} intentionalNavigationRef={isSaved} />
        </>
      )}
    </FormBinding>
  );
}
