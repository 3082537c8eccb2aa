/*
 * Gives one set of props two forms, a dialog for wide screens and a full-screen page for phones,
 * each with its own section component. A form ignores the props meant for the other, so a caller
 * can swap the pair without changing the call.
 */
import type { ComponentProps, ReactNode } from 'react';
import { SeparatedList } from '#src/shared-ui/legacy-basics/Separator.tsx';
import {
  DeprecatedCardSection,
  type DeprecatedCardSectionProps,
} from '#src/shared-ui/legacy-card/DeprecatedCardSection.tsx';
import { SideEdgePadding } from '#src/shared-ui/legacy-layout/SideEdgePadding.tsx';
import { Section } from '#src/shared-ui/sections/Section.tsx';
import { Modal } from './Modal.tsx';
import { ModalFullScreen } from './ModalFullScreen.tsx';

export interface SettingsModalProps {
  modalTitle: string;
  mobileSubtitle?: ReactNode;
  /** Called by the close button on a wide screen. */
  onClose?: () => unknown;
  /** Called by the back button on a phone. */
  onBack?: () => unknown;
  buttons?: ReactNode;
  size?: string;
  /** With "24-24-40-24", the children are sections, which have their own padding. */
  desktopPadding?: string;
  isOpen?: boolean;
  qaType?: string;
  children?: ReactNode;
}

/**
 * The subtitle and `onBack` are taken out by name so that they don't end up in `root` and reach
 * the dialog. `onClose` stays in `root`, and so serves both the dialog and the header.
 */
export function SettingsModalDesktop({
  modalTitle,
  mobileSubtitle: _subtitle,
  onBack: _onBack,
  buttons,
  desktopPadding = 'modal',
  children,
  ...root
}: SettingsModalProps) {
  // "modal" means the default, which a section uses when it gets no padding. "24-24-40-24" skips
  // the section altogether, as it would add a second padding around the children's own.
  const padding = desktopPadding === 'modal' ? undefined : desktopPadding;
  return (
    <Modal {...root}>
      <Modal.Header title={modalTitle} onClose={root.onClose} />
      <Modal.Content>
        {padding === '24-24-40-24' ? children : <Modal.Section padding={padding}>{children}</Modal.Section>}
      </Modal.Content>
      {buttons && <Modal.Footer primaryAction={buttons} />}
    </Modal>
  );
}

export const SettingsModalMobile = ({
  modalTitle,
  mobileSubtitle,
  onBack,
  buttons,
  isOpen,
  qaType,
  children,
}: SettingsModalProps) => (
  <ModalFullScreen isOpen={isOpen} qaType={qaType} onClose={onBack}>
    <ModalFullScreen.Header title={modalTitle} subtitle={mobileSubtitle} onBack={onBack} />
    <ModalFullScreen.FullScreenModalContent mobileLayout>
      <Section>
        <SeparatedList size="thick">{children}</SeparatedList>
      </Section>
    </ModalFullScreen.FullScreenModalContent>
    {buttons && <ModalFullScreen.ModalFullScreenMobileFooter buttons={buttons} />}
  </ModalFullScreen>
);

export const SettingsModalSectionDesktop = (props: DeprecatedCardSectionProps) => (
  <DeprecatedCardSection {...props} />
);

/**
 * The full-screen content has no side padding, so each section brings it; the children can be a
 * function that receives the class.
 */
export const SettingsModalSectionMobile = (props: ComponentProps<typeof SideEdgePadding>) => (
  <SideEdgePadding {...props} />
);
