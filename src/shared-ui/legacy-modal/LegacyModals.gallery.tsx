/*
 * Shows the settings modals and the entry animation as examples that open and close with a button.
 * `opener` builds the same example for a wide screen and for a phone from a modal and its section,
 * and `ComesAndGoes` mounts and unmounts a note. Each example keeps its own open state.
 */
import type { ComponentType } from 'react';
import { useModalState } from '#src/core/hooks/useModalState.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { AnimatedEntryExit } from './AnimatedEntryExit.tsx';
import {
  SettingsModalDesktop,
  SettingsModalMobile,
  type SettingsModalProps,
  SettingsModalSectionDesktop,
  SettingsModalSectionMobile,
} from './SettingsModal.tsx';

/**
 * The transition stands here and not in `shown`, so the note fades both when that class is added
 * and when it is taken away.
 */
const note = css({
  position: 'fixed',
  insetBlockEnd: '300',
  insetInlineEnd: '300',
  padding: '200',
  borderRadius: 'l',
  background: 'background.accentFaded',
  opacity: 'transparent',
  transition: '[opacity 200ms]',
});
/**
 * The doubled `&&` raises the specificity, so this opacity beats the one in `note` whatever the
 * order of the rules.
 */
const shown = css({ '&&': { opacity: '[1]' } });

const opener = (Modal: ComponentType<SettingsModalProps>, Section: ComponentType<{ children?: string }>) =>
  function Opener() {
    // `closeModal` goes to both `onClose` and `onBack`, because the wide modal closes through the
    // first and the phone's through the second.
    const { isOpen, openModal, closeModal } = useModalState();
    return (
      <>
        <Button variant="secondary" onAction={openModal}>
          Edit the address
        </Button>
        {isOpen && (
          <Modal
            modalTitle="Address"
            mobileSubtitle="Where clients find you"
            desktopPadding="24-24-40-24"
            buttons={<Button onAction={closeModal}>Save</Button>}
            onClose={closeModal}
            onBack={closeModal}
          >
            <Section>12 Chiltern Street</Section>
            <Section>London</Section>
          </Modal>
        )}
      </>
    );
  };

function ComesAndGoes() {
  const { isOpen, openModal, closeModal } = useModalState();
  return (
    <>
      <Button variant="secondary" onAction={isOpen ? closeModal : openModal}>
        {isOpen ? 'Take it away' : 'Show a note'}
      </Button>
      {isOpen && (
        <AnimatedEntryExit activeClassName={shown}>
          {({ animatedElementRef }) => (
            <div ref={animatedElementRef} className={note}>
              Saved
            </div>
          )}
        </AnimatedEntryExit>
      )}
    </>
  );
}

/**
 * On a phone a section gets its side padding as a class, which has to be put on an element, so the
 * plain text is wrapped here.
 */
const PhoneSection = ({ children }: { children?: string }) => (
  <SettingsModalSectionMobile>
    {({ sideEdgePaddingClassName }) => <p className={sideEdgePaddingClassName}>{children}</p>}
  </SettingsModalSectionMobile>
);

export default {
  'On a wide screen': opener(SettingsModalDesktop, SettingsModalSectionDesktop),
  'On a phone': opener(SettingsModalMobile, PhoneSection),
  'Coming and going': ComesAndGoes,
};
