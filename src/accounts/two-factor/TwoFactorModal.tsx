/*
 * Draws the shared frame of the two-factor screens and the spinner shown before there is a run to
 * draw. The frame takes its purpose line and its close action from the flow context, so a screen
 * passes only its own title, description and content. The loading modal reads no context and can't
 * be dismissed.
 */
import type { ReactNode } from 'react';
import { __ } from '#src/accounts/texts.ts';
import { Spinner } from '#src/design-system/feedback/Spinner.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useTwoFactorAuthFlow } from './useTwoFactorAuthFlow.ts';

/**
 * The "challenges" entry marks the screen for too many code requests.
 */
export const TWO_FACTOR_QA = {
  LOADING_SPINNER: 'two-factor-loading-spinner',
  TOO_MANY_ATTEMPTS_ERROR_MODAL: 'two-factor-too-many-attempts-modal',
  TOO_MANY_CHALLENGES_ERROR_MODAL: 'two-factor-too-many-challenges-modal',
} as const;

interface TwoFactorModalProps {
  title: string;
  description: ReactNode;
  qaType?: string;
  children: ReactNode;
}

/** The frame of every two-factor screen. They replace each other, so none slides in. */
export function TwoFactorModal({ title, description, qaType, children }: TwoFactorModalProps) {
  // Outside a provider the context's defaults apply: no purpose is shown, and closing does
  // nothing.
  const { purpose, closeTwoFactorAuth } = useTwoFactorAuthFlow();
  return (
    <Modal
      isOpen
      disableAnimations
      mobileHeight="hug"
      title={title}
      qaType={qaType}
      onClose={closeTwoFactorAuth}
    >
      <Modal.Header description={description} />
      <Modal.Body>
        <Modal.Body.Section>
          {purpose && (
            <Text font="header-xs-semibold" css={{ marginBlockEnd: '250' }}>
              {purpose}
            </Text>
          )}
          {children}
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}

/**
 * The minimum height keeps the modal from shrinking to the size of the spinner.
 */
const middle = css({ display: 'grid', placeItems: 'center', flexGrow: 1, minHeight: '[320px]' });
/**
 * Ignores requests to close, so the loading modal stays until its parent stops rendering it.
 */
const stayOpen = () => {};

export const TwoFactorLoadingModal = ({ qaType }: { qaType?: string }) => (
  <Modal
    isOpen
    disableAnimations
    inPortal={false}
    mobileHeight="hug"
    title={__('Loading')}
    qaType={qaType}
    setOpen={stayOpen}
  >
    <div className={middle}>
      <Spinner size="5xl" qaType={TWO_FACTOR_QA.LOADING_SPINNER} />
    </div>
  </Modal>
);
