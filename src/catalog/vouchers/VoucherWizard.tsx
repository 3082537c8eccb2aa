/*
 * Runs the editor for a voucher template as a series of steps, with the mode, the id and the
 * current step all taken from the route. One form binding surrounds whichever step is shown, so
 * the steps work on the same values. Submitting an earlier step just moves on to the next one. On
 * the last step it saves, after a confirmation if the voucher already exists, then tells the
 * caller and returns to the voucher list.
 */
import { returnToList } from '#src/catalog/lists/returnToList.ts';
import { CATALOG_PATHS } from '#src/catalog/paths.ts';
import { useQuestion } from '#src/catalog/prepaid/useQuestion.ts';
import { vouchersApi } from '#src/catalog/shared/vouchersApi.ts';
import { voucherTemplateSelectors } from '#src/catalog/shared/voucherSelectors.ts';
import { __ } from '#src/catalog/texts.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { navigateToWithSearch } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { store } from '#src/core/store/store.ts';
import { EyeIcon } from '#src/design-icons/EyeIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { Editor } from '#src/shared-ui/editor/Editor.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import {
  BLANK_VOUCHER,
  offerItemIdsOf,
  toVoucherAttributes,
  toVoucherValues,
  validateVoucher,
  VOUCHER_FORM_MODES,
  type VoucherFormValues,
  voucherWizardPath,
} from './voucherForm.ts';
import { VoucherPreviewModal, VoucherPreviewPanel } from './voucherPreviews.tsx';
import { useVoucherForm, useVoucherWizardStepGuard, VOUCHER_WIZARD_STEPS } from './voucherSteps.tsx';
import { useSaveVoucherTemplate } from './voucherTemplates.ts';

const close = () => returnToList(CATALOG_PATHS.VOUCHERS);
/**
 * Step urls start with a slash, which is cut off before the path is built. The step must be a
 * valid index of VOUCHER_WIZARD_STEPS.
 */
const stepPath = (id: string | undefined, step: number) =>
  voucherWizardPath(id, VOUCHER_WIZARD_STEPS[step]!.url.slice(1));

/**
 * The request's own result isn't used: the template is taken from the store, whose state must be
 * read after the await to include it. A template that is still absent counts as gone.
 */
async function readValues(id: string) {
  await vouchersApi.readVoucherTemplate(id);
  const template = voucherTemplateSelectors.getVoucherTemplate(store.getState(), id);
  if (!template) throw GONE;
  return toVoucherValues(template);
}

export const VoucherEditWarningModal = ({
  onEdit,
  onClose,
}: {
  onEdit: () => unknown;
  onClose: () => void;
}) => (
  <ConfirmationModal
    isOpen
    qaType="voucher-template-edit-warning-modal"
    title={__('Edit voucher')}
    description={__('Vouchers that have been sold will not be changed')}
    confirmButtonText={__('Edit')}
    cancelButtonText={__('Cancel')}
    onConfirm={onEdit}
    onClose={onClose}
  />
);

/** A step with the preview beside it. On a phone only one of them is shown. */
function VoucherWizardLayout({ id, step }: { id?: string; step: number }) {
  const { values, submitForm } = useVoucherForm();
  // Without a list of ids the count is 0, which stands for all services in a voucher preview.
  const redeemable = {
    selectedServices: values.services,
    servicesCount: offerItemIdsOf(values.services)?.length ?? 0,
  };
  const goBackTo = (earlier: number) => returnToList(stepPath(id, earlier));
  // The guard gets goBackTo so that it can send the user to an earlier step.
  useVoucherWizardStepGuard(step, goBackTo);

  // The capital letter is needed, because JSX takes a lowercase name for an HTML element.
  const Step = VOUCHER_WIZARD_STEPS[step]!.component;
  const isLast = step === VOUCHER_WIZARD_STEPS.length - 1;
  // The base path is the first step's path without its last segment, so a/b/c becomes a/b/. The
  // mobile check is a hook and has to stay first in its condition, so that it runs on each render.
  return (
    <>
      <Editor.SectionedForm
        sections={VOUCHER_WIZARD_STEPS.map((one) => ({
          key: one.id,
          title: one.title(),
          fields: one.fieldsNameInStep,
        }))}
        activeSection={VOUCHER_WIZARD_STEPS[step]!.id}
        navigateToSection={(key) => {
          const target = VOUCHER_WIZARD_STEPS.findIndex((one) => one.id === key);
          // Going back is free, but going forward submits the form and so moves one step at most.
          // From the first step, choosing the third leads to the second. Choosing the current step
          // does nothing.
          if (target < step) goBackTo(target);
          else if (target > step) void submitForm();
        }}
        onBack={step > 0 ? () => goBackTo(step - 1) : undefined}
        saveLabel={isLast ? undefined : __('Continue')}
        basePath={stepPath(id, 0).replace(/[^/]+$/, '')}
        action={
          useIsMobile() && (
            <Button
              variant="tertiary"
              size="l"
              isCompact
              isLabelHidden
              icon={EyeIcon}
              onAction={() => VoucherPreviewModal.navigateTo()}
            >
              {__('Preview')}
            </Button>
          )
        }
        aside={<VoucherPreviewPanel {...redeemable} />}
      >
        <Step />
      </Editor.SectionedForm>
      <VoucherPreviewModal.Route {...redeemable} />
    </>
  );
}

export default function VoucherWizard({ onSaved }: { onSaved: () => unknown }) {
  const params = useRouteParams();
  // From here on an id means editing and no id means creating.
  const id = params.mode === VOUCHER_FORM_MODES.EDIT ? params.voucherId : undefined;
  // An unknown or missing step gives -1 from findIndex, which is raised to 0, the first step.
  const step = Math.max(
    0,
    VOUCHER_WIZARD_STEPS.findIndex(({ url }) => url === `/${params.step}`),
  );
  const { data, error, retry } = useNewestRead(id, readValues);
  // A new voucher can be shown at once, while an existing one has no values until its read is
  // done.
  const values = id ? data : BLANK_VOUCHER;
  const saveTemplate = useSaveVoucherTemplate(id);
  const { ask, answer } = useQuestion();

  const isLater = step < VOUCHER_WIZARD_STEPS.length - 1;
  async function submit(typed: VoucherFormValues) {
    // Nothing is saved before the last step.
    if (isLater) return navigateToWithSearch(stepPath(id, step + 1));
    // Waits for the user's answer in the warning modal. Declining ends the submit with nothing
    // saved and the editor still open.
    if (id && !(await ask())) return;
    await withOutcome(saveTemplate(toVoucherAttributes(typed)), {
      done: id ? __('Voucher updated') : __('Voucher created'),
    });
    // Not reached if the save rejects, so the editor then stays open with the typed values.
    onSaved();
    close();
  }

  // The key starts a fresh form for another voucher. The warning modal exists only while a
  // question is open, and closing it counts as a no, so that the waiting submit can finish.
  return (
    <Editor title={id ? __('Edit voucher') : __('Add voucher')} onClose={close}>
      {values ? (
        <FormBinding
          key={id}
          initialValues={values}
          validate={validateVoucher}
          stored={id ? { read: () => readValues(id), tables: ['voucherTemplates'], isLater } : undefined}
          onSubmit={submit}
        >
          <VoucherWizardLayout id={id} step={step} />
          {answer && <VoucherEditWarningModal onEdit={() => answer(true)} onClose={() => answer(false)} />}
        </FormBinding>
      ) : (
        <Editor.Waiting error={error} onRetry={retry} />
      )}
    </Editor>
  );
}
