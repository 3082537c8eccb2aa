import { type ReactNode, type RefObject, useRef } from 'react';
import { returnToList } from '#src/catalog/lists/returnToList.ts';
import { CATALOG_PATHS } from '#src/catalog/paths.ts';
import { useQuestion } from '#src/catalog/prepaid/useQuestion.ts';
import { EditorWaiting } from '#src/catalog/section-form/SectionedEditor.tsx';
import { vouchersApi } from '#src/catalog/shared/vouchersApi.ts';
import { voucherTemplateSelectors } from '#src/catalog/shared/voucherSelectors.ts';
import { __ } from '#src/catalog/texts.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { navigateToWithSearch } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { store } from '#src/core/store/store.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { SplitViewUnequal } from '#src/shared-ui/page-frames/SplitViewUnequal.tsx';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';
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

const { Header, Container, Footer } = Modal.FullScreen;
const { SplitViewContentLeft, SplitViewContentRight } = SplitViewUnequal;

const close = () => returnToList(CATALOG_PATHS.VOUCHERS);
const stepPath = (id: string | undefined, step: number) =>
  voucherWizardPath(id, VOUCHER_WIZARD_STEPS[step]!.url.slice(1));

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

/** A step beside its preview. A phone has room for one of them. */
function VoucherWizardLayout({ children }: { children: ReactNode }) {
  const { services } = useVoucherForm().values;
  const redeemable = { selectedServices: services, servicesCount: offerItemIdsOf(services)?.length ?? 0 };
  return (
    <Container css={{ paddingBlock: '[16px 32px]' }}>
      {useIsMobile() ? (
        children
      ) : (
        <SplitViewUnequal>
          <SplitViewContentLeft withBorder css={{ maxWidth: '[55%]', paddingInlineEnd: '400' }}>
            {children}
          </SplitViewContentLeft>
          <SplitViewContentRight css={{ paddingInlineStart: '400' }}>
            <VoucherPreviewPanel {...redeemable} />
          </SplitViewContentRight>
        </SplitViewUnequal>
      )}
      <VoucherPreviewModal.Route {...redeemable} />
    </Container>
  );
}

function Steps({ id, step, isSaved }: { id?: string; step: number; isSaved: RefObject<boolean> }) {
  const { dirty } = useVoucherForm();
  const isMobile = useIsMobile();
  const goBackTo = (earlier: number) => returnToList(stepPath(id, earlier));
  useVoucherWizardStepGuard(step, goBackTo);
  const Step = VOUCHER_WIZARD_STEPS[step]!.component;
  return (
    <>
      <VoucherWizardLayout>
        <FormBinding.Form>
          <FormBinding.FormError css={{ marginBlockEnd: '300' }} />
          <Step />
        </FormBinding.Form>
      </VoucherWizardLayout>
      <Footer>
        <Flex gap="100" grow={1} justifyContent="flex-end">
          {step > 0 && (
            <Button variant="tertiary" onAction={() => goBackTo(step - 1)}>
              {__('Back')}
            </Button>
          )}
          {isMobile && (
            <Button variant="secondary" onAction={() => VoucherPreviewModal.navigateTo()}>
              {__('Preview')}
            </Button>
          )}
          <FormSubmitButton>
            {step === VOUCHER_WIZARD_STEPS.length - 1 ? __('Save') : __('Continue')}
          </FormSubmitButton>
        </Flex>
      </Footer>
      <UnsavedChangesPrompt
        promptWhen={dirty}
        basePath={stepPath(id, 0).replace(/[^/]+$/, '')}
        intentionalNavigationRef={isSaved}
      />
    </>
  );
}

export default function VoucherWizard({ onSaved }: { onSaved: () => unknown }) {
  const params = useRouteParams();
  const id = params.mode === VOUCHER_FORM_MODES.EDIT ? params.voucherId : undefined;
  const step = Math.max(
    0,
    VOUCHER_WIZARD_STEPS.findIndex(({ url }) => url === `/${params.step}`),
  );
  const { data, error, retry } = useNewestRead(id, readValues);
  const values = id ? data : BLANK_VOUCHER;
  const saveTemplate = useSaveVoucherTemplate(id, values);
  const { ask, answer } = useQuestion();
  const isSaved = useRef(false);

  async function submit(typed: VoucherFormValues) {
    if (step < VOUCHER_WIZARD_STEPS.length - 1) return navigateToWithSearch(stepPath(id, step + 1));
    if (id && !(await ask())) return;
    await withOutcome(saveTemplate(toVoucherAttributes(typed)), {
      done: id ? __('Voucher updated') : __('Voucher created'),
    });
    isSaved.current = true;
    onSaved();
    close();
  }

  const title = id ? __('Edit voucher') : __('Add voucher');
  return (
    <Modal.FullScreen isOpen title={title} onClose={close}>
      {values ? (
        <FormBinding key={id} initialValues={values} validate={validateVoucher} onSubmit={submit}>
          <Header title={title} onClose={close} />
          <Steps {...{ id, step, isSaved }} />
          {answer && <VoucherEditWarningModal onEdit={() => answer(true)} onClose={() => answer(false)} />}
        </FormBinding>
      ) : (
        <EditorWaiting title={title} error={error} onRetry={retry} onClose={close} />
      )}
    </Modal.FullScreen>
  );
}
