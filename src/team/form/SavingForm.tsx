/*
 * Holds the form's state and carries a save from validation to the page that follows it. A submit
 * turns the values into attributes, checks the job title, sends everything and then either leaves
 * the form or opens the summary. A failure at any of these steps goes to showFailure, which picks
 * one response to it. Changes that need confirming take a detour: a modal opens, and saveConfirmed
 * submits the same form again with the confirmed attributes kept in a ref.
 */
import { type ReactNode, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import {
  ContentModerationError,
  useContentModerationCheck,
} from '#src/communication/shared/contentModeration.tsx';
import { useProductAnalytics } from '#src/core/analytics/useProductAnalytics.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { EarlierWriteArrivedError } from '#src/core/graphql/writeKeys.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { settings } from '#src/core/startup/settings.ts';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers, FormState } from '#src/shared-ui/forms/formState.tsx';
import { reportStaffError } from '#src/team/data/reportStaffError.ts';
import { TEAM_PATHS } from '#src/team/paths.ts';
import { useRuleEvaluator } from '#src/team/rules/useRuleEvaluator.ts';
import { inviteRequester } from '#src/team/requests-to-join/requestsToJoin.ts';
import { __ } from '#src/team/texts.ts';
import type { TeamMemberAttributes } from '#src/team/wire.ts';
import { ConfirmChangesModal } from './ConfirmChangesModal.tsx';
import { ownerOf } from './formErrorList.ts';
import { FORM_SECTIONS } from './formSections.ts';
import { leaveForm } from './leaveForm.ts';
import { getMerchantAgreementChanges } from './merchantAgreementValues.ts';
import { SaveErrorModal } from './SaveErrorModal.tsx';
import { changesToConfirm, fieldErrors } from './saveErrors.ts';
import { SectionsView } from './SectionsView.tsx';
import type { Person, RequestToJoinUserAccount } from './TeamMemberFormContext.ts';
import { type TeamMemberValues, validateTeamMember } from './teamMemberValues.ts';
import { ServicesFailedError, useSaveTeamMember } from './useSaveTeamMember.ts';

type Attributes = Partial<TeamMemberAttributes>;

interface SavingFormProps {
  person: Person | undefined;
  initialValues: TeamMemberValues;
  requestToJoinUserAccount: RequestToJoinUserAccount | undefined;
  /** The request to join that is accepted by saving. */
  requestToJoinId: string | undefined;
}

/** Describes values that consist of several parts, or rows without a label. */
function describe(name: string, value: unknown) {
  // Puts the value under its own name, so that one of the three variables is filled and the others
  // stay empty. For 'addresses' with the streets 'Elm 1' and 'Oak 2', the words are 'Elm 1, Oak
  // 2'.
  const { photo, addresses = [], emergencyContacts = [] }: Partial<TeamMemberValues> = { [name]: value };
  const parts: Record<string, { label: string; words: ReactNode }> = {
    // Two versions of a picture are easiest to compare when both are shown.
    photo: { label: __('Photo'), words: photo && <Avatar size="3xl" src={photo.url} /> },
    addresses: { label: __('Addresses'), words: addresses.map(({ street }) => street).join(', ') },
    emergencyContacts: {
      label: __('Emergency contacts'),
      words: emergencyContacts.map(({ fullName }) => fullName).join(', '),
    },
  };
  // Undefined for names other than these three.
  return parts[name];
}

/**
 * Sections without rules are offered to everybody. The employee id is undefined for a new person,
 * so rules must cope with that.
 */
function useOfferedSections(employeeId: string | undefined) {
  const hasMerchantsEnabled = useFlag('VESKAR_MERCHANTS');
  const passes = useRuleEvaluator({ employeeId, additionalParams: { hasMerchantsEnabled } });
  return FORM_SECTIONS.filter(({ rules }) => !rules || passes(rules));
}

/** The form, with everything that can happen when it is saved. */
export function SavingForm({
  person,
  initialValues,
  requestToJoinUserAccount,
  requestToJoinId,
}: SavingFormProps) {
  const { ampli, getBaseEventProps } = useProductAnalytics();
  const sections = useOfferedSections(person?.id);
  const hasLocations = useSelector(locationSelectors.getExistingLocationList).length > 0;
  // Gives code outside the fields, such as the retry and confirm handlers, a way to submit. It is
  // null until the form has mounted, and those handlers run only after that.
  const form = useRef<FormState<TeamMemberValues>>(null);
  // Changes that the person has confirmed are sent again, even if a reload has emptied the form.
  const confirmed = useRef<Attributes>(undefined);
  // Undefined means that the modal for failed services isn't shown. It stays open during a retry,
  // until the result replaces or clears the list.
  const [failedServices, setFailedServices] = useState<readonly string[]>();
  const { attributesOf, send, stored } = useSaveTeamMember(person, initialValues);
  const { checkContent } = useContentModerationCheck({ isEnabled: true, apiUrl: settings.API_URL });

  // A location is required when the business has any and the person is new or already had one.
  // Somebody who was stored without locations can thus still be saved without them.
  const needs = { location: hasLocations && (!person || initialValues.locationIds.length > 0) };
  // Runs the normal submit again, so validation and the title check apply to confirmed changes as
  // well.
  async function saveConfirmed(changes: Attributes) {
    // Set before submitting, because save reads it. A ref is used since its new value is there at
    // once, without waiting for a render.
    confirmed.current = { ...changes, isConfirmed: true };
    await form.current!.submitForm();
    // Cleared afterwards, so that a later, ordinary save doesn't carry isConfirmed along.
    confirmed.current = undefined;
  }

  // Chooses where to go once the person is stored. Leaving directly is for edits with nothing to
  // summarize and for accepted requests; a new person added without a request always gets the
  // summary.
  async function finish(id: string, values: TeamMemberValues) {
    // Compares with the values the form was opened with. Resetting the form to the saved values
    // doesn't alter initialValues, which is a prop.
    const agreement = getMerchantAgreementChanges(initialValues.merchantAgreement, values.merchantAgreement);
    const hasSummary = agreement.hasMerchantAgreementBeenEnabled || agreement.hasUpdatedMerchantFeeSettings;
    if (person && !hasSummary && !requestToJoinUserAccount?.email) {
      toastService.addSuccessToast(__('Team member updated'));
      return leaveForm();
    }
    // Counted for new people only, and before either way out below.
    if (!person) ampli?.addTeamMemberCompleted(getBaseEventProps());
    if (requestToJoinId) {
      // An error has been shown. The request stays above the list, where only the answer has to be sent again.
      await inviteRequester(requestToJoinId, id).catch(() => {});
      if (!hasSummary) return leaveForm();
    }
    // The summary page receives its data as navigation state. The agreement is false when it has
    // no changes to show, and isKnown is true for an existing person or an accepted request.
    return redirectTo(fillPattern(TEAM_PATHS.SUMMARY, { employeeId: id }), {
      keepQueryParams: true,
      queryParams: { section: '' },
      userState: {
        requestToJoinUserAccount,
        agreement: hasSummary && agreement,
        isKnown: Boolean(person ?? requestToJoinId),
      },
    });
  }

  // Tests the error from the most specific kind to the least, and the first match ends the search.
  // The general report at the end must stay last, or it would hide the answers that tell the user
  // what to do.
  function showFailure(
    error: unknown,
    updateRequestData: Attributes,
    { values, setErrors }: FormHelpers<TeamMemberValues> & { values: TeamMemberValues },
  ) {
    // Only this case fills the list behind SaveErrorModal. Every other outcome clears it, so a
    // retry that fails in another way closes that modal.
    if (error instanceof ServicesFailedError) return setFailedServices(error.services);
    setFailedServices(undefined);
    if (error instanceof ContentModerationError) {
      toastService.addErrorToast(__('Your job title doesn’t meet our guidelines'));
      return setErrors(error.errors);
    }
    // An error has been shown. The person exists now, so the next attempt changes them.
    if (error instanceof EarlierWriteArrivedError) return undefined;
    // These aren't mistakes but changes the user has to agree to. The attributes that were sent
    // travel with the modal, so they can be sent again after a confirmation.
    const errorsToVerify = changesToConfirm(error);
    if (errorsToVerify.length)
      return ConfirmChangesModal.redirectTo([], { userState: { errorsToVerify, updateRequestData } });
    // Errors that can be tied to a field are shown there, and the general message is kept for when
    // there are none.
    const errors = fieldErrors(error, values, sections);
    if (Object.keys(errors).length) return setErrors(errors);
    return reportStaffError(
      error,
      __('The team member couldn’t be saved. Everything you typed is still here. Please try again.'),
      { area: 'staff' },
    );
  }

  async function save(values: TeamMemberValues, helpers: FormHelpers<TeamMemberValues>) {
    // The current values win over the confirmed ones. If the confirmed attributes hold title
    // 'Stylist' and the form yields no title, 'Stylist' is sent; if it yields 'Barber', that is
    // sent. The isConfirmed flag survives as long as the form doesn't yield one itself.
    const attributes = { ...confirmed.current, ...attributesOf(values) };
    try {
      // Checked because clients can read it too.
      await checkContent('title', { content: attributes.title?.trim() ?? '', type: 'job-title' });
      // Nothing after this line runs unless the send succeeds, so a failed save neither resets the
      // form nor leaves it.
      const id = await send(attributes);
      ConfirmChangesModal.navigateBack({ redirect: true });
      // Makes the saved values the new starting point, so that finish can navigate without a
      // warning about unsaved changes.
      helpers.resetForm({ values });
      await finish(id, values);
    } catch (error) {
      // The confirmation is closed before the failure is handled, because showFailure may open it
      // anew with other changes. In the reverse order this would close the new one.
      ConfirmChangesModal.navigateBack({ redirect: true });
      showFailure(error, attributes, { ...helpers, values });
    }
  }

  return (
    <FormBinding
      innerRef={form}
      initialValues={initialValues}
      validate={(values) => validateTeamMember(values, needs)}
      stored={stored && { ...stored, isWhole: (name) => name === 'photo', describe }}
      onSubmit={save}
    >
      <SectionsView person={person} sections={sections} />
      {failedServices && (
        <SaveErrorModal
          sections={failedServices.map((service) => {
            // A service that belongs to none of the offered sections is listed under its own name,
            // so no failure goes unmentioned.
            const section = ownerOf(service, sections);
            return { key: section?.key ?? service, title: section?.title() ?? service };
          })}
          onRetry={() => form.current!.submitForm()}
          onClose={() => setFailedServices(undefined)}
        />
      )}
      <ConfirmChangesModal.Route onConfirm={saveConfirmed} />
    </FormBinding>
  );
}
