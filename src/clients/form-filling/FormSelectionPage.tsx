/*
 * Lets a team member choose an active form and then mail it, hand it over in client mode or fill
 * it out on the spot. The first two actions create a request at once, while filling out creates it
 * only when the answers are sent. All three get the request's id from useRequestMaker, so changing
 * from one action to another doesn't create a second request for the same form. Forms that were
 * opened stay mounted beside the selection, and filledId decides which of them is visible.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { FORM_STATUS_LABELS } from '#src/clients/forms/consultationFormEnums.ts';
import { consultationFormSelectors } from '#src/clients/forms/consultationFormSelectors.ts';
import { useFormSections } from '#src/clients/forms/useFormSections.ts';
import { clientName } from '#src/clients/shared/clientWords.ts';
import { CONSULTATION_FORM_ROUTES } from '#src/clients/shared/consultationFormRoutes.ts';
import { consultationFormsApi } from '#src/clients/shared/consultationFormsApi.ts';
import { readCustomerV2 } from '#src/clients/shared/customersApi.ts';
import { CustomerV2 } from '#src/clients/shared/CustomerV2.ts';
import { __ } from '#src/clients/texts.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useEntryState } from '#src/core/routing/useEntryState.ts';
import { Session } from '#src/core/store/Session.ts';
import { store, type StoreState } from '#src/core/store/store.ts';
import { generateId } from '#src/core/values/generateId.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ChoiceListRadio } from '#src/design-system/choices/ChoiceListRadio.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { FillForm } from './FillForm.tsx';
import { FillRequest } from './FillRequestPage.tsx';
import {
  type FilledForm,
  type FlowState,
  handleFormError,
  submitRequestAnswers,
  syncFormWizardQuery,
  useFormWizardQueryParams,
  useWayBack,
} from './formFlow.ts';
import { formRequestCreateBody } from './formRequests.ts';
import { FormScreen, FormScreenWaiting } from './FormScreen.tsx';

export default function FormSelectionPage() {
  const flow = useFormWizardQueryParams();
  // After a reload, the request that was already created is used.
  return flow.requestId ? <FillRequest id={flow.requestId} /> : <NewRequest flow={flow} />;
}

/** Creates only one request for each form, however often it is called. */
function useRequestMaker(flow: FlowState) {
  // The first location in the list, used only if the flow names none. It is undefined while there
  // are no locations.
  const ownLocationId = useSelector(
    (state: StoreState) => locationSelectors.getExistingLocationList(state)[0]?.id,
  );
  // The map is kept for as long as the component is mounted and is changed in place. Nothing on
  // screen depends on it, so no render is needed.
  const [made] = useState(() => new Map<string, { idempotencyKey: string; id?: string }>());
  return async (definitionId: string) => {
    // The entry is stored before the request is sent. A second call during the first, or a retry
    // after a failure, therefore sends the same idempotencyKey instead of a new one.
    const request = made.get(definitionId) ?? { idempotencyKey: generateId() };
    made.set(definitionId, request);
    if (request.id) return request.id;
    const { data } = formRequestCreateBody({
      ...flow,
      locationId: flow.locationId ?? ownLocationId,
      definitionId,
    });
    const { body } = await consultationFormsApi.createConsultationFormRequest({
      data: { ...data, attributes: { ...data.attributes, idempotencyKey: request.idempotencyKey } },
    });
    // Set only after success. From then on, calls for this form return the id without a request to
    // the server.
    request.id = body.data.id;
    return request.id;
  };
}

/**
 * Holds the choice and the opened forms for a flow that has no request yet.
 */
function NewRequest({ flow }: { flow: FlowState }) {
  const goBackFromForm = useWayBack();
  const { manageConsultationForms } = usePermissions();
  const { customerId } = flow;
  const {
    loading,
    data: client,
    ...reading
  } = useLoadOnMount(async () => {
    // Both reads must finish before the client is looked up below. Without a customerId the second
    // entry is just a falsy value, which Promise.all accepts.
    await Promise.all([
      consultationFormsApi.readConsultationFormsList({}),
      customerId && readCustomerV2(customerId),
    ]);
    // The state is fetched after the await, because a state taken earlier wouldn't contain what
    // was loaded in between.
    return new Session(store.getState().orm).get(CustomerV2, customerId);
  });
  const forms = useSelector(consultationFormSelectors.getConsultationFormDefinitions);
  // The radio choice in the list. It is separate from filledId, since choosing a form doesn't open
  // it.
  const [formId, setFormId] = useState<string | null>(null);
  // Undefined shows the selection, an id shows the form with that id.
  const [filledId, showForm] = useEntryState<string | undefined>(undefined);
  // Every form opened so far. Each one stays mounted while hidden, so its answers survive a look
  // at another form. Opening a, then b, then a again leaves [a, b] here, with a visible.
  const [startedIds, setStartedIds] = useState<readonly string[]>([]);
  const requestFor = useRequestMaker(flow);
  // Checks loading and error instead of the data, because a flow without a customer has no client
  // even after a successful load.
  if (loading || reading.error) return <FormScreenWaiting {...reading} onClose={goBackFromForm} />;

  function fillIn(id: string) {
    // The ids serve as React keys below, so an id must not be added twice.
    setStartedIds(startedIds.includes(id) ? startedIds : [...startedIds, id]);
    showForm(id);
  }
  async function createAndFillRequest(id: string, versionId: string, filled: FilledForm) {
    const requestId = await requestFor(id);
    // The id goes into the query before the answers are sent. If sending fails and the page is
    // reloaded, FillRequest continues with this request instead of a new one being created.
    syncFormWizardQuery({ ...flow, requestId });
    await submitRequestAnswers(requestId, versionId, filled);
  }

  // Wraps the three buttons: without a chosen form there is only a toast, and a rejected action
  // ends in handleFormError. Promise.resolve is needed because fillIn returns no promise.
  const withForm = (action: (id: string) => unknown) => async () => {
    if (!formId) return toastService.addErrorToast(__('Please select a form'));
    await Promise.resolve(action(formId)).catch(handleFormError);
  };
  // The route is built from the request's id, so the request has to exist before the redirect.
  async function handOver(id: string) {
    redirectTo(CONSULTATION_FORM_ROUTES.clientMode.build(await requestFor(id)));
  }
  async function mail(id: string) {
    await withOutcome(consultationFormsApi.sendConsultationFormRequest(await requestFor(id), {}), {
      done: __('Form sent'),
    });
    // Reached only if both creating and sending resolve. After a rejection the selection stays
    // open for another try.
    goBackFromForm();
  }

  const active = forms.filter(({ status }) => status === 'active');
  const buttons = (
    <>
      {client && (client.email ?? client.obfuscatedEmail) && (
        <Button variant="secondary" size="l" onAction={withForm(mail)}>
          {__('Send to client')}
        </Button>
      )}
      <Button variant="secondary" size="l" onAction={withForm(handOver)}>
        {__('Client mode')}
      </Button>
      <Button size="l" onAction={withForm(fillIn)}>
        {__('Fill out')}
      </Button>
    </>
  );
  const selection = (
    <FormScreen title={__('Add a form')} onClose={goBackFromForm} buttons={active.length > 0 && buttons}>
      {active.length > 0 ? (
        <ChoiceListRadio
          label={client ? __('Select a form for %{name}', { name: clientName(client) }) : __('Select a form')}
          value={formId}
          onChange={setFormId}
        >
          {active.map(({ id, name, status }) => (
            <ChoiceListRadio.Item
              key={id}
              value={id}
              qaType={`form-list-item-${id}`}
              label={name}
              description={
                <Text as="span" font="body-xs-regular" color="positive">
                  {FORM_STATUS_LABELS[status].text()}
                </Text>
              }
            />
          ))}
        </ChoiceListRadio>
      ) : (
        <EmptyState
          about="documents"
          isWhole
          header={__('No active forms')}
          description={__('Create and activate a form in Settings first.')}
          action={
            manageConsultationForms && {
              text: __('Go to forms'),
              linkTo: CONSULTATION_FORM_ROUTES.formTemplates.path,
            }
          }
        />
      )}
    </FormScreen>
  );
  return (
    <>
      {!filledId && selection}
      {startedIds.map((id) => (
        <NewForm
          key={id}
          formId={id}
          isOpen={id === filledId}
          client={client}
          onSend={(versionId, filled) => createAndFillRequest(id, versionId, filled)}
          onLeave={goBackFromForm}
        />
      ))}
    </>
  );
}

interface NewFormProps {
  formId: string;
  isOpen: boolean;
  client: CustomerV2 | undefined;
  /**
   * The version is passed up because only the loaded form knows it; the list of forms gives the
   * parent just the id.
   */
  onSend: (versionId: string, filled: FilledForm) => Promise<unknown>;
  onLeave: () => void;
}

/**
 * Each opened form loads its own sections and keeps its own answers.
 */
function NewForm({ formId, isOpen, client, onSend, onLeave }: NewFormProps) {
  const { data: form, ...reading } = useFormSections(formId);
  // Passes isOpen on, or a hidden form that is still loading would cover the visible one.
  if (!form) return <FormScreenWaiting {...reading} isOpen={isOpen} onClose={onLeave} />;
  return (
    <FillForm
      isOpen={isOpen}
      form={form}
      client={client}
      onSend={(filled) => onSend(form.versionId, filled)}
      onSent={onLeave}
      onClose={onLeave}
    />
  );
}
