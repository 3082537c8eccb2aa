/*
 * Loads what the builder needs, runs the wizard and decides where to go after saving. An id in the
 * route means editing, and no id means creating. An edited form ends with a toast and a step back,
 * whereas a new one leads to a final screen that offers to activate it.
 */
import { useState } from 'react';
import { FormScreen, FormScreenWaiting } from '#src/clients/form-filling/FormScreen.tsx';
import { ActivateFormModal } from '#src/clients/forms/ActivateFormModal.tsx';
import { statusTagOf } from '#src/clients/forms/formWords.ts';
import { CONSULTATION_FORM_ROUTES } from '#src/clients/shared/consultationFormRoutes.ts';
import { consultationFormsApi } from '#src/clients/shared/consultationFormsApi.ts';
import { __ } from '#src/clients/texts.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { goBackThen, navigateBack, redirectTo } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { BUILDER_INITIAL_STATE } from './builderState.ts';
import { BuilderWizard } from './BuilderWizard.tsx';
import { consultationFormBuilderStore } from './consultationFormBuilderStore.tsx';
import { readConsultationForm } from './saveConsultationForm.ts';

const { formTemplates, formDetails, formActivated } = CONSULTATION_FORM_ROUTES;

async function load(formId: string | undefined) {
  const api = consultationFormsApi;
  // Started before the branch, so that both cases wait for the predefined sections. The answer is
  // not passed on; `BuilderStep` gets the sections through a selector.
  const offering = api.readConsultationFormsPredefinedSections();
  if (!formId) return offering.then(() => ({ initialState: BUILDER_INITIAL_STATE, completedCount: 0 }));
  // The requests run side by side, and if one fails, the whole load fails.
  const [{ body }, { state: initialState }] = await Promise.all([
    api.readConsultationFormsCompletedCount(formId),
    readConsultationForm(formId),
    offering,
  ]);
  return {
    initialState,
    completedCount: body.data.attributes.count,
  };
}

/** Creates a form, or edits the one in the address. */
export default function FormBuilderPage() {
  const { id } = useRouteParams();
  const { data, ...reading } = useLoadOnMount(() => load(id));
  // Set only after a new form has been saved; it replaces the wizard with the final screen.
  const [createdId, setCreatedId] = useState<string>();
  const leave = () => navigateBack(id ? formDetails.build(id) : formTemplates.path);
  // The wizard must not mount before the data is there, because it keeps its first store as the
  // basis for all later comparisons.
  if (!data) return <FormScreenWaiting {...reading} onClose={leave} />;
  if (createdId) return <FinishState formId={createdId} />;

  function finish(formId: string) {
    // Back must not return to the wizard for a form that has been saved.
    if (!id) return goBackThen(navigateBack, () => setCreatedId(formId));
    toastService.addSuccessToast(__('Form saved'));
    leave();
  }
  return (
    <consultationFormBuilderStore.Provider initialState={data.initialState}>
      <BuilderWizard completedCount={data.completedCount} onSaved={finish} onClose={leave} />
    </consultationFormBuilderStore.Provider>
  );
}

/**
 * Activation happens in a modal with its own route, so `ActivateFormModal.Route` has to be
 * rendered here for the button to show anything. Closing the screen leads to the form and not back
 * to the wizard.
 */
function FinishState({ formId }: { formId: string }) {
  const showForm = () => redirectTo(formDetails.build(formId));
  return (
    <FormScreen title={__('Create a form')} onClose={showForm}>
      <EmptyState
        about="done"
        isWhole
        header={
          <>
            {__('Form saved')} <Tag {...statusTagOf('inactive')} />
          </>
        }
        description={__('Clients will be asked to complete the form once you activate it.')}
        action={{ text: __('Activate'), onAction: () => ActivateFormModal.redirectTo([formId]) }}
        secondAction={{ text: __('View form'), onAction: showForm }}
      />
      <ActivateFormModal.Route
        onActivated={() => redirectTo(formActivated.path, { queryParams: { formId } })}
      />
    </FormScreen>
  );
}
