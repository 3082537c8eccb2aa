/*
 * Runs the wizard in which a business answers the questions of its verification and submits them.
 * VerificationFlow owns the form of the business, and Steps loads the field configurations for the
 * chosen type of business, derives the steps from them and finds the open one by its URL. Continue
 * goes through submitStep to save, which sends the fields of the open step, and openStep then
 * changes the URL. On the summary, submitAll sends the verification itself. The step screens get
 * the shared state and actions through VerificationContext.
 */
import { type ReactNode, type RefObject, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { hasApiErrorCode, mapApiErrorsToFormErrors } from '#src/core/json-api/formErrors.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { navigateBack, navigateTo } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { QUORVEL_PAY_MANUALLY_DISABLED, VERIFICATION_SENT_ALREADY } from '#src/payment-processing/wire.ts';
import type { LegalEntity } from '#src/settings/shared/legalEntities.ts';
import { useLegalEntityFieldConfigurations } from '#src/settings/shared/legalEntityFieldConfigurations.ts';
import { addMissingAddressCountries, toKycSubmissionFields } from '#src/settings/shared/legalEntityFields.ts';
import { usePaymentsCountry } from '#src/settings/shared/paymentsCountry.ts';
import type { LegalEntityType } from '#src/settings/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormState } from '#src/shared-ui/forms/formState.tsx';
import { askBeforeClosing } from '#src/shared-ui/unsaved-changes/askBeforeClosing.ts';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { type BusinessAnswers, getBusinessAnswers } from './businessAnswers.ts';
import { useKnownDetails, useKycDefaultNames } from './kycDefaultNames.ts';
import { PersonForm } from './PersonForm.tsx';
import { openRefusedStep, placeRefusals } from './refusals.ts';
import { reportKycError } from './reportKycError.ts';
import { type Answers, type FieldError, saveAnswers } from './session.ts';
import { ShownRefusals } from './ShownRefusals.tsx';
import { useSubmission } from './useSubmission.ts';
import {
  useKycRequestContext,
  useKycRoute,
  usePersonId,
  useVerificationOrigin,
  verificationStepPath,
} from './verificationAddress.ts';
import { type GetStepExtra, type Verification, VerificationContext } from './VerificationContext.ts';
import { FIRST_STEP, getVerificationSteps } from './getVerificationSteps.ts';
import { PERSON_URLS, stepAfter, stepBefore, SUMMARY, type VerificationStep } from './verificationSteps.ts';

const Fields = FormBinding.of<BusinessAnswers>();

/** Used for the progress until the type of business determines the steps. */
const USUAL_STEPS_AFTER = 7;

interface VerificationFlowProps {
  savedEntity: LegalEntity;
  businessType?: LegalEntityType;
}

/** One form for the business. Each person has one of their own. */
export function VerificationFlow({ savedEntity, businessType }: VerificationFlowProps) {
  const names = useKycDefaultNames();
  const known = useKnownDetails();
  // Steps fills this ref with its own function, because the form stands above the component that
  // knows the open step. Submitting does nothing until then.
  const submit = useRef<() => Promise<void>>(null);
  // Calculated once, on mounting, so a later change of the props or known details can't overwrite
  // what has been typed.
  const [initialValues] = useState(() => getBusinessAnswers(savedEntity, businessType, names, known));
  return (
    <FormBinding initialValues={initialValues} onSubmit={() => submit.current?.()}>
      <Steps savedEntity={savedEntity} submit={submit} />
    </FormBinding>
  );
}

const unsavedText = () => __('Your answers couldn’t be saved. Please try again.');

interface LeavingPromptProps {
  basePath: string;
  /**
   * True from just before openStep or leave navigates until another step or person is open.
   */
  isOwnMove: RefObject<boolean>;
}

/** Only for leaving through the browser. Our own buttons save what has been typed. */
const LeavingPrompt = ({ basePath, isOwnMove }: LeavingPromptProps) => (
  <UnsavedChangesPrompt
    promptWhen={FormBinding.useFormContext().dirty}
    basePath={basePath}
    intentionalNavigationRef={isOwnMove}
  />
);

interface StepsProps {
  savedEntity: LegalEntity;
  submit: RefObject<(() => Promise<void>) | null>;
}

function Steps({ savedEntity, submit }: StepsProps) {
  const business = Fields.useFormContext();
  const { businessType } = business.values;
  // Replaced by the answer to each save, so that the steps follow the newest data. `savedEntity`
  // only gives the first value and the id for the submission.
  const [legalEntity, setLegalEntity] = useState(savedEntity);
  // Each save replaces the whole list, so an answer without errors clears the earlier ones.
  const [refusals, setRefusals] = useState<readonly FieldError[]>([]);
  const [reviewedType, setReviewedType] = useState<LegalEntityType>();
  const route = useKycRoute();
  const context = useKycRequestContext();
  const origin = useVerificationOrigin();
  const personId = usePersonId();
  const { step: url } = useRouteParams();
  const { providerCountryCode: countryCode = '', dependentTerritoryCountryCode } = usePaymentsCountry();
  const asked = useLegalEntityFieldConfigurations({
    countryCode,
    legalEntityType: businessType,
    residentialCountryCode: dependentTerritoryCountryCode,
    pause: !businessType,
    context,
  });
  const submission = useSubmission(savedEntity.id);
  const personForm = useRef<FormState<Record<string, unknown>>>(null);
  const stepExtra = useRef<GetStepExtra>(null);
  const isOwnMove = useRef(false);

  const { fieldConfigurations = [] } = asked;
  // Until the configurations are there, FIRST_STEP is the only step. The `!` relies on the query
  // being paused while no type of business is chosen.
  const steps = asked.fieldConfigurations
    ? getVerificationSteps({ businessType: businessType!, fieldConfigurations, legalEntity })
    : [FIRST_STEP];
  // A missing word in the URL, or one that isn't among the current steps, opens the first step.
  const open = steps.find((step) => step.url === url) ?? steps[0]!;
  // Somebody who changes an answer from the summary returns to it, unless another type of business needs new answers.
  const isReviewed = reviewedType !== undefined && reviewedType === businessType;
  // React allows a component to set its own state while rendering. The condition stops the
  // repetition, as the two types are equal after the update.
  if (open.id === SUMMARY && !isReviewed) setReviewedType(businessType);
  // A person's step uses that person's form once it is mounted; everything else uses the form of
  // the business.
  const openForm = () => (open.isAboutPerson && personForm.current) || business;

  useEffect(() => void (isOwnMove.current = false), [open.id, personId]);
  function openStep(id: string, person?: string) {
    isOwnMove.current = true;
    // The id must belong to one of the current steps, since its URL is read from the list. From
    // index 3 to index 1 the move is a navigateBack, from 1 to 3 a navigateTo.
    const target = steps.findIndex((step) => step.id === id);
    const path = verificationStepPath(route, steps[target]!.url, person);
    // An earlier entry of a person's step may be about somebody else.
    if (target < steps.indexOf(open) && (!person || person === personId))
      navigateBack(path, { strict: true });
    else navigateTo(path);
  }

  const getExtra = () => stepExtra.current?.(openForm().values as never) ?? {};
  /** Returns false if the server refuses an answer. */
  async function save(next: VerificationStep, more?: Partial<Answers>) {
    // Taken before the request, so that the form reset afterwards is the one whose values were
    // sent.
    const form = openForm();
    const { sections = [] } = open;
    const fields = toKycSubmissionFields({ values: form.values, fieldConfigurations, sections });
    // `step` is where the verification is resumed later, so it names the next step and not the one
    // being saved. `stepChildEntityId` goes with that next step, `childEntityId` with the answers.
    // `more` comes last and can therefore replace any of these.
    const saved = await saveAnswers(
      {
        legalEntityId: legalEntity.id,
        businessType: businessType!,
        step: next.url,
        stepChildEntityId: next.isAboutPerson ? personId : undefined,
        childEntityId: open.isAboutPerson ? personId : undefined,
        fields: addMissingAddressCountries(fields, countryCode),
        ...more,
      },
      context,
    );
    setLegalEntity(saved.legalEntity);
    setRefusals(saved.errors);
    // The sent values become the form's new starting point, so it no longer counts as changed.
    // With refusals it stays dirty, and leaving still saves or asks.
    if (!saved.errors.length) form.resetForm({ values: form.values });
    return !saved.errors.length;
  }

  async function submitAll() {
    const errors = await submission.submit();
    // No list means that nothing was concluded, so the wizard stays as it is. An empty list means
    // success.
    if (!errors) return;
    if (errors.length) {
      setRefusals(errors);
      return openRefusedStep(errors, { steps, fieldConfigurations }, openStep);
    }
    toastService.addSuccessToast(
      __('Your details have been sent. We’ll let you know as soon as they’re verified.'),
    );
    leave();
  }

  async function submitStep() {
    if (open.id === SUMMARY) return submitAll();
    const { nextStepId, ...more } = getExtra();
    // Steps that lead on, and those about a person, keep their usual order even after the summary
    // has been seen.
    const isChangedOnly = isReviewed && !open.leadsOn && !open.isAboutPerson;
    // With steps A, B, C and the summary, Continue on A opens B. After a review it opens the
    // summary, and with a `nextStepId` of C it opens C. An id that isn't in the list falls back to
    // the following step.
    const next =
      steps.find(({ id }) => id === (isChangedOnly ? SUMMARY : nextStepId)) ?? stepAfter(steps, open);
    if (await save(next, more)) openStep(next.id, next.isAboutPerson ? personId : undefined);
  }
  /** Reported here, because the form's own report would include the answers. */
  async function submitAndReport() {
    try {
      // Has to be awaited here, or a rejected save would miss the catch below.
      await submitStep();
    } catch (error) {
      if (hasApiErrorCode(error, VERIFICATION_SENT_ALREADY)) return leaveSent();
      reportKycError(error, open.id);
      openForm().setErrors(
        hasApiErrorCode(error, QUORVEL_PAY_MANUALLY_DISABLED)
          ? { _error: __('We couldn’t activate Quorvel Pay. Please contact support.') }
          : mapApiErrorsToFormErrors(error, { globalMessage: unsavedText() }),
      );
    }
  }
  // Without a dependency list the ref is filled again after each render, so the form calls the
  // function that sees the current step and values.
  useImperativeHandle(submit, () => submitAndReport);

  function leave() {
    isOwnMove.current = true;
    navigateBack(origin, { strict: true });
  }
  /** The verification was submitted in another window or by somebody else. */
  function leaveSent() {
    toastService.addInfoToast(__('These details have already been sent.'));
    leave();
  }
  /** Saves without checking: that happens when the person presses Continue. */
  async function keep() {
    // `nextStepId` is taken out because it isn't an answer, and a draft resumes at the open step
    // anyway.
    const { nextStepId: _nextStepId, ...more } = getExtra();
    // Nothing is sent before the type and its fields are known; the promise still resolves, so
    // leaving works. The result of save is ignored, so a refused answer doesn't keep anybody here.
    if (businessType && fieldConfigurations.length) await save(open, { ...more, isDraft: true });
  }
  // Makes a rejection handler. A verification that has been sent can't take a draft, so that case
  // leaves instead of reporting a failure.
  const unlessSent = (otherwise: () => void) => (error: unknown) =>
    hasApiErrorCode(error, VERIFICATION_SENT_ALREADY) ? leaveSent() : otherwise();
  const tellUnsaved = unlessSent(() => toastService.addErrorToast(unsavedText()));
  const saveAndExit = () => keep().then(leave, tellUnsaved);
  // An unchanged form closes at once. A changed one is saved first, and only if that fails is the
  // person asked whether to close.
  const close = () =>
    openForm().dirty
      ? keep().then(
          leave,
          unlessSent(() => askBeforeClosing(leave)),
        )
      : leave();

  const before = stepBefore(steps, open);
  function goBack(step: VerificationStep) {
    const back = () => openStep(step.id, step.isAboutPerson ? personId : undefined);
    // A person's form closes when the person goes back from its first step.
    const isClosing = open.isAboutPerson && !step.isAboutPerson && openForm().dirty;
    // The draft is saved before the move, while the person's form is still mounted. If saving
    // fails, the step stays open and a message appears.
    return isClosing ? keep().then(back, tellUnsaved) : back();
  }

  // Without a type of business the query is paused, which isn't waiting: the first step must stay
  // usable.
  const waiting = Boolean(businessType) &&
    !asked.fieldConfigurations && { error: asked.error, retry: asked.retry };
  const verification: Verification = {
    legalEntity,
    setLegalEntity,
    businessType,
    countryCode,
    fieldConfigurations,
    steps,
    personId,
    openStep,
    saveAndExit,
    stepExtra,
    goBack: before && (() => goBack(before)),
    waiting,
  };
  // Divided below by `childEntityId`: those of the open person appear inside the person's form,
  // those without an id beside the wizard.
  const placed = placeRefusals(refusals, { steps, fieldConfigurations });
  const basePath = verificationStepPath(route, '').split('?')[0]!;
  const isAboutPerson = open.isAboutPerson && personId && fieldConfigurations.length > 0;
  // In a person's form the prompt gets a longer base path, limited to the URLs about people, as
  // that form has its own unsaved values.
  const leavingPrompt = (
    <LeavingPrompt basePath={isAboutPerson ? basePath + PERSON_URLS : basePath} isOwnMove={isOwnMove} />
  );
  // The key gives each person a new form, so values typed for one never show up for another.
  const withForm = (step: ReactNode) =>
    isAboutPerson ? (
      <PersonForm key={personId} personId={personId} formRef={personForm} onSubmit={submitAndReport}>
        {step}
        <ShownRefusals errors={placed.filter(({ childEntityId }) => childEntityId === personId)} />
        {leavingPrompt}
      </PersonForm>
    ) : (
      step
    );
  // While the questions load, the wizard gets no steps unless the URL is that of the first one.
  // Otherwise the fallback to FIRST_STEP would show the wrong screen for a moment.
  return (
    <VerificationContext value={verification}>
      <WizardModal
        title={__('Verification')}
        basePath={basePath}
        waiting={waiting}
        steps={(waiting && url !== FIRST_STEP.url ? [] : steps).map(
          ({ id, url: word, component: Step, isAboutPerson: isAside }) => ({
            id,
            url: word,
            content: <Step />,
            isReady: !isAside || Boolean(personId),
            isAside,
          }),
        )}
        stepsAfter={asked.fieldConfigurations ? 0 : USUAL_STEPS_AFTER}
        onClose={close}
      >
        {withForm}
      </WizardModal>
      <ShownRefusals errors={placed.filter(({ childEntityId }) => !childEntityId)} />
      {!isAboutPerson && leavingPrompt}
      {submission.twoFactorDialog}
    </VerificationContext>
  );
}
