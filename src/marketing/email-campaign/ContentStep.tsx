/*
 * Opens a campaign's mail in the block editor and keeps the edits saved. ContentStep reads the
 * template and mounts Builder, which gets its store, its saver and a reader of the current mail
 * from useSavedBuilder. Edits reach the saver through ChangesEmitter, and flush is called when the
 * view changes, on unmount and when the form saves. The preview is made from the store as well, so
 * it shows edits that aren't saved yet.
 */
import { useCallback, useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { useStore } from 'zustand';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { CampaignStepForm } from '#src/marketing/campaign-wizard/CampaignStepForm.tsx';
import { useCampaignWizard } from '#src/marketing/campaign-wizard/CampaignWizardContext.ts';
import { usePersonalizationVariables } from '#src/marketing/campaign-wizard/usePersonalizationVariables.ts';
import { findBlockFault } from '#src/marketing/email-block-forms/validateBlocks.ts';
import { BlockWritingContext } from '#src/marketing/email-builder/blockWriting.ts';
import { createEmailBuilderStore, emailBuilderActions } from '#src/marketing/email-builder/builderStore.ts';
import { ChangesEmitter } from '#src/marketing/email-builder/ChangesEmitter.ts';
import { EditorStatusBadge } from '#src/marketing/email-builder/EditorStatusBadge.tsx';
import EmailBuilderEditor from '#src/marketing/email-builder/EmailBuilderEditor.tsx';
import { EmailBuilderProvider } from '#src/marketing/email-builder/EmailBuilderProvider.tsx';
import type { EmailDocument } from '#src/marketing/email-builder/emailDocument.ts';
import { __ } from '#src/marketing/texts.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { WizardSubmitStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { previewEmailHtml } from './emailRendering.ts';
import { type MailSaving, savingOf } from './emailSavings.ts';
import { type EmailTemplate, placeOf, readEmailTemplate, useTemplatePreset } from './emailTemplates.ts';
import { useEmailWriting } from './useEmailWriting.ts';

/**
 * This step has no form fields, as its content lives in the builder's store. One shared object
 * keeps the initial values the same on each render.
 */
const NO_ANSWERS = {};

/** The builder of one mail, whose changes are saved. */
function useSavedBuilder(template: EmailTemplate) {
  const { id } = template;
  // These three are set up once and in this order: the saver gives the document to start from, and
  // the store is made from that. A later read of the template therefore doesn't replace what is
  // being edited.
  const [saving] = useState(() => savingOf(id));
  const [before] = useState(() => saving.begin(template));
  const [builder] = useState(() => createEmailBuilderStore(before));
  // Only the theme and the blocks can change here; the rest of the document stays as it was at the
  // start. The function stays the same too, so the effect below doesn't run again on each render.
  const readMail = useCallback((): EmailDocument => {
    const { theme, blocks } = builder.getState();
    return { ...before, theme, blocks };
  }, [before, builder]);
  useEffect(() => {
    const emitter = ChangesEmitter.getInstance();
    // The emitter is shared, so changes of other builders may arrive here and have to be ignored.
    const saveLater = (changed: unknown) => {
      if (changed === builder) saving.change(readMail());
    };
    // Nobody waits for this save, so its failure is dropped here. The form flushes again before it
    // goes on and reports an error then.
    const saveNow = () => void saving.flush().catch(() => {});
    emitter.registerHandler(saveLater);
    // Sets only these two parts, so the open view survives when the saver puts in another
    // document.
    const show = ({ theme, blocks }: EmailDocument) => builder.setState({ theme, blocks });
    const stopWriting = saving.writeIn({ read: readMail, show });
    // Somebody who opens the preview has paused, so that is a good moment to save.
    const stop = builder.subscribe(({ views }, { views: earlier }) => {
      if (views.name !== earlier.name) saveNow();
    });
    // The last save is started before stopWriting, while the saver can still read this builder.
    return () => {
      emitter.unregisterHandler(saveLater);
      stop();
      saveNow();
      stopWriting();
    };
  }, [builder, saving, readMail]);
  // Follows changes to this mail's row only. A failure is dropped, and the editor keeps what it
  // has.
  useTableChanges(['emailTemplates'], () => saving.follow().catch(() => {}), { ids: [id] });
  return { builder, saving, readMail };
}

/**
 * Subscribes to the status in a component of its own, so a change from one status to another
 * redraws the badge and not the whole editor.
 */
function SavingBadge({ saving, updatedAt }: { saving: MailSaving; updatedAt: string }) {
  const { status } = useStore(saving.state);
  return <EditorStatusBadge editorStatus={status} updatedAt={updatedAt} />;
}

function Builder({ template }: { template: EmailTemplate }) {
  const countryCode = useSelector(providerSelectors.getProviderCountryCode);
  const { personalizationVariables } = usePersonalizationVariables();
  const { themePresets } = useTemplatePreset({ ...placeOf(countryCode), fromPresetId: template.presetId });
  const { builder, saving, readMail } = useSavedBuilder(template);
  const write = useEmailWriting();
  const isPhone = useIsMobile();
  const badge = <SavingBadge saving={saving} updatedAt={template.updatedAt} />;

  // Turns a failure into a toast and false, which keeps the form from going on to the check of the
  // blocks.
  async function save() {
    try {
      await saving.flush();
      return true;
    } catch (error) {
      reportAndToastError(error, __('Your last changes weren’t saved. Please try again.'), {
        area: 'blast-marketing',
      });
      return false;
    }
  }
  async function isComplete() {
    // Reads the store at the moment of the check, because Builder itself doesn't redraw with each
    // edit.
    const { blocks } = builder.getState();
    if (!blocks.length) {
      toastService.addErrorToast(__('Add a content block'));
      return false;
    }
    const fault = await findBlockFault(blocks);
    if (!fault) return true;
    toastService.addErrorToast(fault.message);
    const { navigateToBlock, navigateToBlockSidebar } = emailBuilderActions.views;
    // Words are written in the mail itself.
    const show = isPhone && fault.field === 'content' ? navigateToBlock : navigateToBlockSidebar;
    builder.dispatch(show({ id: fault.blockId }));
    return false;
  }

  // Saving comes before the check, so an unfinished mail is stored even if the step can't be left
  // forwards. Somebody who exits skips the check.
  return (
    <CampaignStepForm
      frame={WizardSubmitStep}
      width="wide"
      initialValues={NO_ANSWERS}
      summary={!isPhone && badge}
      hasUnsaved={() => saving.getUnsaved() !== undefined}
      save={async (_, { isExiting }) => (await save()) && (isExiting || isComplete())}
    >
      {/* On a phone, the round buttons need the room above "Continue". */}
      {isPhone && badge}
      <EmailBuilderProvider store={builder}>
        <BlockWritingContext value={write}>
          <EmailBuilderEditor
            getPreview={() => previewEmailHtml(readMail(), template, template, personalizationVariables)}
            themePresets={themePresets}
            personalizationVariables={personalizationVariables}
          />
        </BlockWritingContext>
      </EmailBuilderProvider>
    </CampaignStepForm>
  );
}

/** A mail's second step: its blocks. */
export default function ContentStep() {
  const { campaign } = useCampaignWizard();
  const { data: template, error, retry } = useNewestRead(campaign.id, readEmailTemplate);
  // Only a missing template leads here, so a mail that is already open stays open if a later read
  // fails.
  if (!template) return <WizardStepFrame title={__('Your email')} waiting={{ error, retry }} />;
  // Another mail's id mounts a new builder, while a newer read of the same mail keeps the store
  // and its edits.
  return <Builder key={template.id} template={template} />;
}
