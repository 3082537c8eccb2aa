/*
 * Lets a business enter, change and disable the tracking ID of Google Analytics or the Meta pixel.
 * The four exported components differ only in their provider, which selects the texts, the
 * validation and the stored code. Introduction and details wrap the same `TrackingIdForm`, so
 * connecting and later editing take the same path: validate, save, then reset the form to what was
 * saved.
 */
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { ADD_ONS_PATHS } from '#src/settings/paths.ts';
import { AddOnHold } from '#src/settings/shared/AddOnHold.tsx';
import { AddOnIntroduction } from '#src/settings/shared/addOnParts.tsx';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { UnsavedFormPrompt } from '#src/shared-ui/unsaved-changes/UnsavedFormPrompt.tsx';
import { readTrackingId, useTrackingCode } from './marketingApi.ts';
import { TRACKING_SERVICES } from './trackingServices.ts';
import { isTrackingId, type TrackingProvider } from './wire.ts';

interface TrackingIdValues {
  trackingId: string;
}

const Fields = FormBinding.of<TrackingIdValues>();

interface ProviderProps {
  provider: TrackingProvider;
}

const form = css({
  display: 'grid',
  justifyItems: 'start',
  gap: '200',
  width: 'fullWidth',
  maxWidth: '[480px]',
});
const field = css({ width: 'fullWidth' });

/**
 * The provider has to stay the same throughout: it picks the texts, the record that is read and
 * written, and the rule in `isTrackingId`.
 */
function TrackingIdForm({ provider }: ProviderProps) {
  const { name, hint, refusal } = TRACKING_SERVICES[provider];
  const { trackingId, saveTrackingCode } = useTrackingCode(provider);
  const save = async (values: TrackingIdValues, { resetForm }: FormHelpers<TrackingIdValues>) => {
    // `saveTrackingCode` passes failures on, so `withOutcome` has to wrap it. No `failed` text is
    // given here, only the one for success.
    await withOutcome(saveTrackingCode(values.trackingId), { done: __('%{name} is connected', { name }) });
    // Comes after the awaited save and takes the submitted values, not the ones the form was
    // opened with. If the line above throws, it is skipped and the entry stays as typed.
    resetForm({ values });
  };
  // An empty `trackingId` means that nothing is connected: the label is visible and the button
  // says “Connect”. With an id, the surrounding card already carries the title, so the label is
  // hidden and the button says “Save”.
  return (
    <FormBinding
      initialValues={{ trackingId }}
      stored={{
        // Reads the id from the server again, in the shape of `initialValues`. A code that is off
        // comes back as an empty string.
        read: async () => ({ trackingId: await readTrackingId(provider) }),
        tables: ['trackingCodes'],
      }}
      onSubmit={save}
    >
      <FormBinding.Form className={form}>
        <FormBinding.FormError />
        <Fields.TextField
          name="trackingId"
          label={__('Tracking ID')}
          // The card has this title as soon as the id is known.
          isLabelHidden={trackingId !== ''}
          helperText={hint()}
          className={field}
          inputDir="ltr"
          autoComplete="off"
          spellCheck={false}
          normalize={(text: string) => text.trim()}
          validate={(id: string) => (isTrackingId(provider, id) ? undefined : refusal())}
        />
        <FormSubmitButton>{trackingId ? __('Save') : __('Connect')}</FormSubmitButton>
      </FormBinding.Form>
      <UnsavedFormPrompt />
      <AddOnHold />
    </FormBinding>
  );
}

const Introduction = ({ provider }: ProviderProps) => {
  const { name, benefits } = TRACKING_SERVICES[provider];
  return (
    <AddOnIntroduction title={__('Connect to %{name}', { name })} benefits={benefits()}>
      <TrackingIdForm provider={provider} />
    </AddOnIntroduction>
  );
};

/**
 * Disabling is left to a page of its own, whose address is built from the integration's id and not
 * from the provider.
 */
const Details = ({ provider }: ProviderProps) => (
  <SettingsCard
    title={__('Tracking ID')}
    description={__('This ID is used on your public booking pages.')}
    titleSuffix={
      <Button variant="secondary" linkTo={ADD_ONS_PATHS.disable(TRACKING_SERVICES[provider].integration)}>
        {__('Disable')}
      </Button>
    }
  >
    <TrackingIdForm provider={provider} />
  </SettingsCard>
);

export const GoogleAnalyticsIntroduction = () => <Introduction provider="google" />;
export const GoogleAnalyticsDetails = () => <Details provider="google" />;
export const MetaPixelIntroduction = () => <Introduction provider="facebook" />;
export const MetaPixelDetails = () => <Details provider="facebook" />;
