/*
 * Leads through the two steps of a form, its sections and its details, and saves the result. The
 * sections live in the builder store and the details in one `FormBinding` around both steps;
 * `save` puts them together. A new form is created under an idempotency key, whereas an existing
 * one is read again and joined with the stored version before it is written. `onSaved` follows
 * only when there is a form id.
 */
import { useRef, useState } from 'react';
import { FormScreen } from '#src/clients/form-filling/FormScreen.tsx';
import { WIZARD_STEP } from '#src/clients/forms/consultationFormEnums.ts';
import { consultationFormSelectors } from '#src/clients/forms/consultationFormSelectors.ts';
import { FormPreview, type PreviewedForm } from '#src/clients/forms/FormPreview.tsx';
import { PreviewScreen } from '#src/clients/forms/PreviewScreen.tsx';
import { consultationFormsApi } from '#src/clients/shared/consultationFormsApi.ts';
import { __ } from '#src/clients/texts.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { FORM_DEFINITION_STATUS } from '#src/clients/wire.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { useEntryState } from '#src/core/routing/useEntryState.ts';
import { ApiRequestError } from '#src/core/rest/ApiRequestError.ts';
import { store as tables } from '#src/core/store/store.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import type { ValueOf } from '#src/core/wire.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { useJoinWithStored } from '#src/shared-ui/clashes/useJoinWithStored.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';
import { type BuilderState, selectOrderedSections, selectPreviewSections } from './builderState.ts';
import { BuilderStep } from './BuilderStep.tsx';
import { useBuilder } from './consultationFormBuilderStore.tsx';
import { DetailsForm, type DetailsValues, fromDetailsValues, toDetailsValues } from './DetailsForm.tsx';
import { reachesMore } from './reachesMore.ts';
import {
  contentOfForm,
  type FormOutline,
  readConsultationForm,
  saveConsultationForm,
  toOutline,
  withOutline,
} from './saveConsultationForm.ts';

/** The first problem that keeps the form from continuing, if any. */
function flawOf(state: BuilderState) {
  const sections = selectOrderedSections(state);
  // Finds the first section without questions, in the order on the screen. If there is none,
  // `empty` is undefined, and so is the result, which means that the form may continue.
  const empty = sections.find(({ questionPositions }) => !questionPositions.length);
  if (!sections.length) return __('Add a section first');
  return empty && __('Add a question to “%{name}”', { name: empty.name });
}

/**
 * Finds out whether a form has been created by comparing the list before and after a fresh read.
 * Only an id that was not there before counts, so an older form with the same name is no match: if
 * `a` was known and `a` and `b` are listed now, only `b` can be the new one.
 */
async function wasCreated({ details }: ReturnType<typeof contentOfForm>) {
  // Has to be collected before the request, because the tables are read again after it.
  const before = consultationFormSelectors
    .getConsultationFormDefinitions(tables.getState())
    .map(({ id }) => id);
  await consultationFormsApi.readConsultationFormsList({});
  return consultationFormSelectors
    .getConsultationFormDefinitions(tables.getState())
    .some(({ id, name }) => name === details.formName.trim() && !before.includes(id));
}

/** Describes a part that two people have changed in different ways. */
const describeClash = (name: string, value: unknown) => ({
  label: name.startsWith('details') ? __('Details') : __('Questions'),
  words:
    value instanceof Object
      ? ['label', 'name'].flatMap((key) => (key in value ? String(value[key as never]) : [])).join(' ')
      : undefined,
});

interface BuilderWizardProps {
  completedCount: number;
  /**
   * Gets the id of the created or updated form. It is not called if the person stops to check a
   * clash first.
   */
  onSaved: (formId: string) => void;
  onClose: () => void;
}

export function BuilderWizard({ completedCount, onSaved, onClose }: BuilderWizardProps) {
  const { store } = useBuilder();
  // `useState` keeps the store as it was on the first render. This is the common starting point
  // for joining two people's changes and for finding unsaved ones, so it must not follow later
  // edits.
  const [loaded] = useState(store);
  const [step, goTo] = useEntryState<ValueOf<typeof WIZARD_STEP>>(WIZARD_STEP.BUILDER);
  const [isPreviewed, showPreview] = useEntryState(false);
  const withKey = useIdempotencyKey(wasCreated);
  // A ref, because `onSaved` may navigate at once, before another render could pass a new state to
  // the prompt.
  const isSaved = useRef(false);
  const title = store.formId ? __('Edit form') : __('Create a form');

  // Wraps an action so that it runs only for a form without a flaw; otherwise a toast names the
  // first problem. The check happens on the click, not while rendering.
  const ifSound = (action: () => void) => () => {
    const flaw = flawOf(store);
    if (flaw) toastService.addErrorToast(flaw);
    else action();
  };

  const joinWithStored = useJoinWithStored<FormOutline>(describeClash);

  /** Returns nothing if the person wants to check the changes first. */
  async function update(
    state: BuilderState,
    formId: string,
    asksBooked: boolean,
  ): Promise<string | undefined> {
    // Read at the time of saving, and again on each retry, so that the changes are joined with
    // what is stored now and not with what was opened.
    const stored = await readConsultationForm(formId);
    const joined = await joinWithStored({
      before: toOutline(loaded),
      mine: toOutline(state),
      stored: toOutline(stored.state),
    });
    if (!joined) return undefined;
    try {
      await saveConsultationForm.update(withOutline(state, joined), stored, formId);
    } catch (error) {
      // Somebody else has saved first, so their changes are merged as well.
      if (error instanceof ApiRequestError && error.status === 409) return update(state, formId, asksBooked);
      // Other failures pass through `save`, which then neither marks the form as saved nor calls
      // `onSaved`.
      throw error;
    }
    // The status comes from the stored form, since a colleague may have changed it meanwhile. It
    // is sent back as it is; the request only adds the wish to ask clients with bookings.
    const { status } = stored.state.details;
    // Compared with what was opened, so that a second attempt asks them even if the first one has saved the form.
    if (asksBooked && status === FORM_DEFINITION_STATUS.ACTIVE && reachesMore(loaded.details, joined.details))
      await consultationFormsApi.updateConsultationFormsDefinitionStatus(
        formId,
        {},
        { status, createFutureAppointmentRequests: true },
      );
    return formId;
  }

  // The details come from the submitted values, because the fields do not write to the builder
  // store. Everything else comes from the store.
  async function save(values: DetailsValues) {
    const state = { ...store, details: fromDetailsValues(values) };
    const formId = await (store.formId
      ? update(state, store.formId, values.asksBooked)
      : withKey(contentOfForm(state), (key) => saveConsultationForm.create(state, key)));
    // Without an id nothing was saved, so the wizard stays open and the prompt keeps guarding the
    // changes.
    if (!formId) return;
    isSaved.current = true;
    onSaved(formId);
  }

  // Uses the values being typed, so the preview shows a new name or signature setting before it is
  // saved.
  const toPreviewed = ({ formName, signature }: DetailsValues): PreviewedForm => ({
    name: formName || __('New form'),
    signatureRequired: signature,
    sections: selectPreviewSections(store),
  });
  const previewButton = (
    <Button variant="secondary" size="l" qaType="preview-tab" onAction={ifSound(() => showPreview(true))}>
      {__('Preview')}
    </Button>
  );

  // The binding encloses both steps, so typed details outlive a return to the sections. The key on
  // `FormScreen` makes React mount a new screen for each step instead of reusing the one in the
  // same place. The prompt needs both conditions: `dirty` notices edited details, and the
  // comparison with `loaded` notices changes in the store.
  return (
    <FormBinding initialValues={toDetailsValues(store.details)} onSubmit={save}>
      {({ values, dirty }) => (
        <>
          {step === WIZARD_STEP.BUILDER ? (
            <FormScreen
              key={step}
              title={title}
              width="wide"
              onClose={onClose}
              buttons={
                <>
                  {previewButton}
                  <Button
                    size="l"
                    qaType="cf-wizard-continue-button"
                    onAction={ifSound(() => goTo(WIZARD_STEP.DETAILS))}
                  >
                    {__('Continue')}
                  </Button>
                </>
              }
            >
              <BuilderStep form={toPreviewed(values)} />
            </FormScreen>
          ) : (
            <FormScreen
              key={step}
              title={title}
              onClose={onClose}
              onBack={() => navigateBack()}
              buttons={
                <>
                  {previewButton}
                  <FormSubmitButton size="l">{__('Save')}</FormSubmitButton>
                </>
              }
            >
              <DetailsForm completedCount={completedCount} />
            </FormScreen>
          )}
          {isPreviewed && (
            <PreviewScreen onClose={() => navigateBack()}>
              <FormPreview form={toPreviewed(values)} />
            </PreviewScreen>
          )}
          <UnsavedChangesPrompt
            promptWhen={dirty || !deepEqual(contentOfForm(store), contentOfForm(loaded))}
            intentionalNavigationRef={isSaved}
          />
        </>
      )}
    </FormBinding>
  );
}
