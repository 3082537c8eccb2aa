/*
 * Lets somebody pick the template with which a campaign's email begins, and replaces the stored
 * email only when the choice differs. The presets are read for the provider's country and the
 * current language, and the chosen id stays in the form until the step is saved. Saving reads the
 * draft afresh, asks before replacing a mail that already has a template, drops unsaved edits and
 * then sends the choice.
 */
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { CampaignStepForm } from '#src/marketing/campaign-wizard/CampaignStepForm.tsx';
import { useCampaignWizard } from '#src/marketing/campaign-wizard/CampaignWizardContext.ts';
import { readDraft } from '#src/marketing/campaign-wizard/storedCampaign.ts';
import { __ } from '#src/marketing/texts.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { savingOf } from './emailSavings.ts';
import { chooseTemplate, placeOf, readTemplatePresets, type TemplatePreset } from './emailTemplates.ts';
import { TemplatePresetGrid, TemplatePresetGridSkeleton } from './TemplatePresetGrid.tsx';

interface TemplateChoice {
  /** Empty before the first choice. */
  presetId: string;
}

const Fields = FormBinding.of<TemplateChoice>();

/** Choosing another template asks first if something has been written. */
const mayReplace = () =>
  confirm({
    title: __('Start over with this template?'),
    content: __('It will replace the email you’ve written.'),
    ctaLabel: __('Start over'),
    variant: 'destructive',
  }).then(
    () => true,
    () => false,
  );

function Templates({ presets }: { presets: readonly TemplatePreset[] }) {
  const { value, setValue } = Fields.useFormField('presetId');
  return <TemplatePresetGrid presets={presets} selectedPresetId={value} onSelectPreset={setValue} />;
}

/** The first step of an email: its template. */
export default function TemplateStep() {
  const { campaign } = useCampaignWizard();
  const countryCode = useSelector(providerSelectors.getProviderCountryCode);
  const { data: presets, error, retry } = useNewestRead(placeOf(countryCode), readTemplatePresets);
  const chosen = campaign.emailPresetId ?? '';
  return (
    <CampaignStepForm<TemplateChoice>
      title={__('Choose a template')}
      width="medium"
      initialValues={{ presetId: chosen }}
      waiting={!presets && { error, retry, outline: <TemplatePresetGridSkeleton /> }}
      save={async ({ presetId }, { isExiting, setErrors }) => {
        // Only moving on demands a choice; somebody leaving without one gets past this check.
        if (!presetId && !isExiting) {
          setErrors({ _error: __('Choose a template') });
          return false;
        }
        // Picking the same template again returns before anything is read or sent, so the written
        // email survives.
        if (presetId === chosen) return true;
        // Somebody else may have begun the mail since.
        const { emailPresetId } = await readDraft(campaign.id);
        if (emailPresetId && !(await mayReplace())) return false;
        // Must come before the choice is sent, or a pending autosave would send the old document
        // after the template has replaced it. Saves already queued still go out first, because
        // chooseTemplate waits its turn behind them.
        savingOf(campaign.id).discard();
        await chooseTemplate(campaign.id, presetId);
        return true;
      }}
    >
      <Templates presets={presets ?? []} />
    </CampaignStepForm>
  );
}
