/*
 * Shows and saves the settings that decide how open times are offered and how clients may join the
 * waitlist. The page loads the settings first and shows a skeleton or a retry placeholder until it
 * has them; then they become the form's initial values. Saving sends all form values, then updates
 * the local copy, resets the form and shows a toast, in that order. The form also gets a way to
 * read the stored settings afresh.
 */
import { __ } from '#src/appointments/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';
import {
  fetchWaitlistSettings,
  updateWaitlistSettings,
  useWaitlistSettings,
  type WaitlistSettings,
} from './waitlistSettings.ts';

/**
 * Created once for the module, so the field components keep their identity between renders. Made
 * inside the page, they could be mounted anew and lose focus.
 */
const Fields = FormBinding.of<WaitlistSettings>();

const STORED = {
  async read() {
    const answer = await fetchWaitlistSettings({ isSilent: true });
    // An answer without settings is turned into an error, so the form never takes `undefined` for
    // the stored values.
    if (!answer?.waitlistProviderSettings) throw GONE;
    return answer.waitlistProviderSettings;
  },
  tables: ['waitlistEntries'] as const,
};

/**
 * A function, so the texts are looked up at render time and not when the module loads.
 */
const typeOptions = () => [
  { value: 'MANUAL', label: __('Manual'), description: __('Your team decides who gets an open time.') },
  {
    value: 'AUTOMATIC',
    label: __('Automatic'),
    description: __('Clients get a message when a time that works for them opens up.'),
  },
];

/**
 * These options matter for the automatic type alone; the form hides them for the manual one.
 */
const priorityOptions = () => [
  {
    value: 'FIRST_IN_LINE',
    label: __('First in line'),
    description: __('Clients who have waited longest come first.'),
  },
  {
    value: 'HIGHEST_VALUE',
    label: __('Highest value'),
    description: __('Clients with the highest-priced appointments come first.'),
  },
  {
    value: 'OFFER_TO_ALL',
    label: __('Offer to all'),
    description: __('Everyone on the waitlist who’s available at the open time gets the message.'),
  },
];

export default function WaitlistSettingsPage() {
  const { waitlistSettings, setWaitlistSettings, loading, retry } = useWaitlistSettings({ isSilent: true });
  // Has to come before the check for missing settings, since otherwise the error placeholder would
  // show while the first load is still running.
  if (loading) return <SettingsPageSkeleton.Page variant="article" />;
  if (!waitlistSettings)
    return <SettingsErrorPlaceholder description={__('Failed to fetch waitlist settings')} onRetry={retry} />;

  async function save(values: WaitlistSettings, { resetForm }: FormHelpers<WaitlistSettings>) {
    // A rejected update becomes null and ends here, as does an empty answer. The form then keeps
    // the user's edits, and no success toast appears.
    if (!(await updateWaitlistSettings(values).catch(() => null))) return;
    setWaitlistSettings(values);
    // The saved values become the form's new starting point, so it no longer counts as dirty and
    // `UnsavedChangesPrompt` has nothing to warn about.
    resetForm({ values });
    toastService.addSuccessToast(__('Waitlist settings updated'));
  }

  // The priority field follows the value currently chosen in the form, not the saved one, so it
  // appears as soon as the user switches to automatic. Hiding it doesn't clear `waitlistPriority`
  // here: switching to manual and back brings up the earlier choice.
  return (
    <SettingsSubpage
      title={__('Waitlist')}
      description={__('How clients on the waitlist hear about open times')}
    >
      <FormBinding<WaitlistSettings> initialValues={waitlistSettings} stored={STORED} onSubmit={save}>
        {({ dirty, values }) => (
          <FormBinding.Form css={{ display: 'grid', gap: '250' }}>
            <SettingsCard title={__('How open times are offered')}>
              <Fields.RadioMultipleField
                name="waitlistType"
                label={__('Waitlist type')}
                options={typeOptions()}
              />
              {values.waitlistType === 'AUTOMATIC' && (
                <Fields.RadioMultipleField
                  name="waitlistPriority"
                  label={__('Who gets the message')}
                  options={priorityOptions()}
                />
              )}
            </SettingsCard>
            <SettingsCard title={__('Joining the waitlist')}>
              <Fields.SwitchField
                switchPosition="right"
                name="marketplaceEnabled"
                label={__('Clients can join the waitlist online')}
              />
              <Fields.SwitchField
                switchPosition="right"
                name="waitlistsOutsideOpeningHoursAllowed"
                label={__('Allow times outside opening hours')}
                description={__('Clients are only offered these times when a team member is working.')}
              />
            </SettingsCard>
            <Flex justifyContent="flex-end">
              <FormSubmitButton>{__('Save')}</FormSubmitButton>
            </Flex>
            <UnsavedChangesPrompt promptWhen={dirty} basePath={SETTINGS_PATHS.WAITLIST} />
          </FormBinding.Form>
        )}
      </FormBinding>
    </SettingsSubpage>
  );
}
