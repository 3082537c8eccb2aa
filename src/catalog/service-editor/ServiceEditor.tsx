/*
 * Runs the page on which a service is created, copied or edited. The route decides where the
 * starting values come from: defaults for a new service, or stored details for an edit or a copy.
 * They fill one form that all sections share, and the address says which section is open. Saving
 * settles the commissions, sends the service, turns refusals into form errors and, on success,
 * updates the menu store before going back to the menu. An id in the values is what makes a save
 * an update instead of a creation.
 */
import { use, useState } from 'react';
import { useSelector } from 'react-redux';
import { hasPermissions } from '#src/accounts/access/permissionMap.ts';
import { PermissionsContext } from '#src/accounts/access/PermissionsContext.tsx';
import { useJoinCommissions } from '#src/catalog/commissions/useJoinCommissions.ts';
import { SERVICE_MENU_PATHS } from '#src/catalog/paths.ts';
import { copyName, refusalWith, startingCategoryId } from '#src/catalog/services/formRules.ts';
import { returnToMenu } from '#src/catalog/services/menuFlows.ts';
import { services_saveService } from '#src/catalog/services/serviceMenu.graphql.ts';
import { isOnMenu, serviceMenuItemsStore } from '#src/catalog/services/serviceMenuItemsStore.ts';
import { __ } from '#src/catalog/texts.ts';
import { useProductAnalytics } from '#src/core/analytics/useProductAnalytics.ts';
import { readEmployeeList } from '#src/core/entities/employeesApi.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type { services_serviceDetailsQuery } from '#src/core/graphql/types.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { hasApiErrorCode } from '#src/core/json-api/formErrors.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { offlineText } from '#src/core/rest/offline.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { isDismissal } from '#src/shared-ui/confirm/confirm.ts';
import { sendAsking } from '#src/shared-ui/dependents/sendAsking.tsx';
import { Editor } from '#src/shared-ui/editor/Editor.tsx';
import { addressWithSection, useSectionInAddress } from '#src/shared-ui/editor/editorAddress.ts';
import { SectionErrorBadge } from '#src/shared-ui/editor/SectionNavigation.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { UNCONFIRMED } from '#src/shared-ui/wire.ts';
import { describeVariants } from './describeVariants.ts';
import { services_serviceDetails } from './serviceEditor.graphql.ts';
import {
  blankService,
  type ServiceValues,
  toServiceInput,
  toServiceValues,
  useServiceForm,
  validateService,
} from './serviceForm.ts';
import { SERVICE_SECTIONS } from './serviceSections.ts';
import { useNamedLocations, useTeam } from './simpleSections.tsx';

/**
 * Gives the values the form starts with, or none while the details are loading or have failed to
 * load.
 */
function useStartingValues() {
  const { mode, serviceId = '' } = useRouteParams();
  const isBlank = serviceId === 'new';
  const locations = useSelector(locationSelectors.getExistingLocationList);
  const team = useTeam();
  // Paused for a new service, which has no details to load. Editing always starts from the
  // server's answer and not from a cached one.
  const [{ data, error }, retry] = useGatewayQuery({
    query: services_serviceDetails,
    variables: { id: serviceId },
    requestPolicy: 'network-only',
    pause: isBlank,
  });

  // A new service starts with all existing locations and the whole team selected. Any mode other
  // than edit makes a copy, which gets a new name and isn't given the id of the service it came
  // from.
  function read() {
    if (isBlank)
      return blankService({
        serviceGroupId: startingCategoryId(),
        locationIds: locations.map(({ id }) => id),
        employeeIds: team.map(({ id }) => id),
      });
    const stored = data && readValues(data);
    return (
      stored && (mode === 'edit' ? { ...stored, id: serviceId } : { ...stored, name: copyName(stored.name) })
    );
  }
  const [values, setValues] = useState(read);
  // Sets state during rendering, as soon as the details arrive. The check for missing values stops
  // this from repeating, and keeps a later answer from replacing what the form started with.
  if (!values && data) setValues(read());
  return { values, error, retry, title: mode === 'edit' ? __('Edit service') : __('New service') };
}

/** Loaded data is sent back, and the server doesn't accept `__typename` in it. */
const withoutTypeNames = <Data,>(data: Data) =>
  JSON.parse(
    JSON.stringify(data, (key, value: unknown) => (key === '__typename' ? undefined : value)),
  ) as Data;

const readValues = ({ details }: services_serviceDetailsQuery) => toServiceValues(withoutTypeNames(details));

/**
 * Adds the id just as edit mode does, so that a fresh read has the same shape as the values the
 * form started with.
 */
const readStored = async (id: string) => ({
  ...readValues(await readOrThrow(services_serviceDetails, { id })),
  id,
});

export default function ServiceEditor() {
  const { values, error, retry, title } = useStartingValues();
  const hasLocations = useNamedLocations().length > 0;
  // A new service has no id to look for, so the check goes by its name on the menu.
  const withKey = useIdempotencyKey((lost: ServiceValues) => isOnMenu('service', lost.name));

  const joinCommissions = useJoinCommissions(useTeam());
  const describe = describeVariants(usePriceFormatter().formatPrice);

  const id = values?.id;
  async function save(changed: ServiceValues, { setErrors }: FormHelpers<ServiceValues>) {
    // Only an existing service has its commissions joined with the team's; a new one sends them as
    // typed. Without a result the save stops here and the form stays open.
    const commissions = id ? await joinCommissions(id, changed.commissions) : changed.commissions;
    if (!commissions) return;
    const typed = { ...changed, commissions };
    // Throws only when the server wants a confirmation, so that sendAsking can put the question
    // and send again. Other errors come back in the answer and are handled below.
    async function send(isConfirmed: boolean, idempotencyKey?: string) {
      const input = { ...toServiceInput(typed), idempotencyKey };
      const sent = await mainGraphqlClient.mutation(services_saveService, { input, isConfirmed }).toPromise();
      if (hasApiErrorCode(sent.error, UNCONFIRMED)) throw sent.error;
      return sent;
    }
    const question = { title: __('Save this service?'), ctaLabel: __('Save') };
    // Updates may need a confirmation, while creations carry an idempotency key, so that a
    // repeated attempt can be recognised as the same one.
    const answer = await (typed.id
      ? sendAsking(send, question).catch((error: unknown) => {
          // Declining the question isn't a failure: the answer is then undefined, and save ends
          // with the form unchanged.
          if (!isDismissal(error)) throw error;
        })
      : withKey(typed, (key) => send(false, key)));
    if (!answer) return;
    const inBundle = refusalWith(answer.error, 'variant-in-bundle');
    // Opens the section first, since the user may be in another one where the error on the name
    // wouldn't be seen.
    if (refusalWith(answer.error, 'name-not-unique')) {
      redirectTo(addressWithSection('basic-details'));
      return setErrors({ name: __('A service with this name already exists') });
    }
    if (inBundle)
      return setErrors({
        _error: __(
          'One of the variants you removed is part of the bundle %{name}. Remove it from the bundle first.',
          { name: String(inBundle.bundleName) },
        ),
      });
    // Covers every failure not handled above, and has to come before the answer's data is used.
    if (!answer.data)
      return setErrors({
        _error:
          offlineText(answer.error) ??
          __('The service couldn’t be saved. Your changes are still here. Please try again.'),
      });
    // The menu shows the saved service from this entry without having to load again.
    serviceMenuItemsStore.putEntry(answer.data.saved);
    // The team members who provide a service are stored with the team. The service can be saved even if they couldn't
    // be loaded.
    readEmployeeList().catch(() => {});
    toastService.addSuccessToast(typed.id ? __('Service updated') : __('Service created'));
    returnToMenu();
  }

  // The form is mounted only once there are values, because it takes them as its initial ones.
  // Only an existing service can be read again from the server, so new ones and copies have no
  // stored option.
  return (
    <Editor title={title} onClose={returnToMenu}>
      {values ? (
        <FormBinding
          initialValues={values}
          validate={(typed) => validateService(typed, hasLocations)}
          stored={id ? { read: () => readStored(id), tables: ['services'], describe } : undefined}
          onSubmit={save}
        >
          <ServiceForm />
        </FormBinding>
      ) : (
        <Editor.Waiting error={error} onRetry={() => retry()} />
      )}
    </Editor>
  );
}

/**
 * The open section is kept in the address and not in state, so moving to a section means
 * redirecting.
 */
function useServiceFormSection(keys: readonly string[]) {
  const { ampli, getBaseEventProps } = useProductAnalytics();
  function navigateToSection(key: string) {
    ampli?.serviceFormMenuItemClicked({ ...getBaseEventProps(), service_menu_item_name: key });
    redirectTo(addressWithSection(key));
  }
  return { activeSection: useSectionInAddress(keys), navigateToSection };
}

function ServiceForm() {
  const { values, errors, touched } = useServiceForm();
  const { mode = '', serviceId } = useRouteParams();
  // Kept from the first render, so the base path stays the same while the address changes between
  // sections.
  const [ownPath] = useState(SERVICE_MENU_PATHS.servicePage(mode, serviceId));
  const held = use(PermissionsContext);
  // A section without a permission is offered to everyone.
  const offered = SERVICE_SECTIONS.filter(
    ({ permission }) => !permission || hasPermissions(held, { keys: permission }),
  );
  const { activeSection, navigateToSection } = useServiceFormSection(offered.map(({ key }) => key));
  // Relies on the active section being one of the offered keys; an unknown key would fail here.
  const { Body } = SERVICE_SECTIONS.find(({ key }) => key === activeSection)!;

  const sections = offered.map(({ key, title: titleOf, errorBadgeFields, count }) => {
    const number = count?.(values);
    // An error counts only once its own field has been touched, so an untouched form shows no
    // error badges. The error badge takes the place of the count, and a count of 0 shows nothing.
    const hasError = errorBadgeFields.some((field) => errors[field] && touched[field]);
    return {
      key,
      title: titleOf(),
      fields: errorBadgeFields,
      badge: hasError ? (
        <span data-qa={`${key}-error`}>
          <SectionErrorBadge label={__('Has errors')} />
        </span>
      ) : (
        Boolean(number) && <Badge emphasis="low" value={number} qaType={`${key}-count`} />
      ),
    };
  });

  // Only the open section is mounted. Its values outlast a change of section because they belong
  // to the form around it.
  return (
    <Editor.SectionedForm
      sections={sections}
      activeSection={activeSection}
      navigateToSection={navigateToSection}
      basePath={ownPath}
    >
      <Body />
    </Editor.SectionedForm>
  );
}
