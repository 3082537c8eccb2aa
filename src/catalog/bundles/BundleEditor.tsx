import { GenderSelect } from '#src/catalog/section-form/formParts.tsx';
import { useFirstValue } from '#src/catalog/section-form/useFirstValue.ts';
import { copyName, refusalWith, startingCategoryId } from '#src/catalog/services/formRules.ts';
import { returnToMenu } from '#src/catalog/services/menuFlows.ts';
import { CategorySelect } from '#src/catalog/services/menuModals.tsx';
import { services_savePackage } from '#src/catalog/services/serviceMenu.graphql.ts';
import { isOnMenu, serviceMenuItemsStore } from '#src/catalog/services/serviceMenuItemsStore.ts';
import { __ } from '#src/catalog/texts.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { offlineText } from '#src/core/rest/offline.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { Editor } from '#src/shared-ui/editor/Editor.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import {
  type BundleValues,
  getBundleFormDefaults,
  toBundleInput,
  toBundleValues,
  validateBundle,
} from './bundleForm.ts';
import { services_package } from './bundles.graphql.ts';
import { BundlePricing, BundleServices, useBundlePrice } from './BundleServices.tsx';

const Fields = FormBinding.of<BundleValues>();

const readValues = async (id: string) => ({
  ...toBundleValues((await readOrThrow(services_package, { id })).bundle),
  id,
});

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
  return (
    <Editor title={mode === 'edit' ? __('Edit bundle') : __('New bundle')} onClose={returnToMenu}>
      {values ? (
        <BundleForm initialValues={values} />
      ) : (
        <Editor.Waiting error={error} onRetry={() => retry()} />
      )}
    </Editor>
  );
}

const confirmOfflineProfiles = (profiles: readonly { name: string }[]) =>
  confirm({
    title: __('Save and take locations offline?'),
    content: __('Clients won’t be able to book anything online at %{locations}.', {
      locations: profiles.map(({ name }) => name).join(comma()),
    }),
    ctaLabel: __('Save anyway'),
    variant: 'warning',
  }).then(
    () => true,
    () => false,
  );

function BundleForm({ initialValues }: { initialValues: BundleValues }) {
  const { id } = initialValues;
  const withKey = useIdempotencyKey((lost: BundleValues) => isOnMenu('package', lost.name));

  async function save(values: BundleValues, helpers: FormHelpers<BundleValues>): Promise<void> {
    const send = (idempotencyKey?: string) =>
      mainGraphqlClient
        .mutation(services_savePackage, { input: { ...toBundleInput(values), idempotencyKey } })
        .toPromise();
    const { data, error } = await (values.id ? send() : withKey(values, send));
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
      return helpers.setErrors({
        _error:
          offlineText(error) ??
          __('The bundle couldn’t be saved. Your changes are still here. Please try again.'),
      });
    serviceMenuItemsStore.putEntry(data.saved);
    toastService.addSuccessToast(values.id ? __('Bundle updated') : __('Bundle created'));
    returnToMenu();
  }

  return (
    <FormBinding
      initialValues={initialValues}
      validate={validateBundle}
      stored={id ? { read: () => readValues(String(id)), tables: ['bundles'] } : undefined}
      onSubmit={save}
    >
      {({ values }) => <BundleSections values={values} />}
    </FormBinding>
  );
}

function BundleSections({ values }: { values: BundleValues }) {
  const { formatPrice } = usePriceFormatter();
  const { price: amount, mayRise } = useBundlePrice(values);
  const price = formatPrice({ price: amount });
  return (
    <Editor.LongForm
      sections={[
        {
          key: 'basic-details',
          title: __('Basic details'),
          fields: ['name', 'categoryId'],
          content: (
            <>
              <Fields.TextField name="name" label={__('Bundle name')} maxLength={255} />
              <CategorySelect<BundleValues> name="categoryId" />
              <Fields.TextArea name="description" label={__('Description')} maxLength={1000} />
            </>
          ),
        },
        {
          key: 'services',
          title: __('Services'),
          description: __('Services are booked in this order.'),
          fields: ['items'],
          content: <BundleServices values={values} />,
        },
        {
          key: 'pricing',
          title: __('Pricing'),
          description: mayRise
            ? __('Clients pay %{price} or more', { price })
            : __('Clients pay %{price}', { price }),
          fields: ['retailPrice', 'percentageDiscount'],
          content: <BundlePricing values={values} />,
        },
        {
          key: 'online-booking',
          title: __('Online booking'),
          content: (
            <>
              <Fields.SwitchField name="onlineBookingEnabled" label={__('Clients can book it online')} />
              <GenderSelect />
            </>
          ),
        },
      ]}
    />
  );
}
