/*
 * Shows the terms of a sold membership in a modal that is open for as long as it is mounted, so
 * the parent decides when it appears. Closing it navigates back to the membership's page.
 */
import { p__ } from '#src/checkout/texts.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

/**
 * The text keeps its own line breaks and takes its direction from its content, whatever the
 * language of the interface.
 */
export const PaidPlanTermsModal = ({
  termsAndConditionsText,
  paidPlanDetailsUrl,
}: Record<'termsAndConditionsText' | 'paidPlanDetailsUrl', string>) => (
  <Modal
    isOpen
    title={p__('paid_plans', 'Terms & Conditions')}
    qaType="terms-and-conditions-modal"
    onClose={() => navigateBack(paidPlanDetailsUrl, { strict: true })}
  >
    <Modal.Header />
    <Modal.Body>
      <Modal.Body.Section>
        <Text preWrap overflow="break" dir="auto" qaType="terms-and-conditions-text">
          {termsAndConditionsText}
        </Text>
      </Modal.Body.Section>
    </Modal.Body>
  </Modal>
);
