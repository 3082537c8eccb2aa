/*
 * The dialog's frame without any filter logic: a title, a body for the fields and a footer with
 * "Clear filters" and "Apply". It is open for as long as it is rendered, so the parent closes it
 * by removing it.
 */
import type { ReactNode } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ButtonGroup } from '#src/design-system/actions/ButtonGroup.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal, type ModalProps } from '#src/design-system/modal/Modal.tsx';
import { __ } from '#src/shared-ui/texts.ts';

// On a phone, the buttons share the line, or have one each in languages that need more room.
const sharedWidth = { flex: 1, '& > *': { flexGrow: 1, tablet: { flexGrow: 0 } } } as const;

interface FiltersDrawerUIProps extends Pick<ModalProps, 'mobileHeight'> {
  /**
   * Called by the button directly, because the footer lies outside the form in the body.
   */
  onSubmit: () => unknown;
  /**
   * Runs when the dialog itself asks to be closed; there is no separate cancel button in the
   * footer.
   */
  onCancel: () => void;
  onClear: () => unknown;
  children?: ReactNode;
}

/**
 * The default height also applies when the form passes on an undefined `mobileHeight`.
 */
export const FiltersDrawerUI = ({
  onSubmit,
  onCancel,
  onClear,
  mobileHeight = 'high',
  children,
}: FiltersDrawerUIProps) => (
  <Modal
    isOpen
    title={__('Filters')}
    size="wide"
    compactHeader
    mobileHeight={mobileHeight}
    onClose={onCancel}
  >
    <Modal.Header />
    <Modal.Body>{children}</Modal.Body>
    <Modal.Footer align="end">
      <ButtonGroup size="l" justifyContent="flex-end" css={sharedWidth}>
        <Button variant="secondary" size="l" qaType="clear-filters" onAction={onClear}>
          {__('Clear filters')}
        </Button>
        <Button size="l" qaType="apply-filters" onAction={onSubmit}>
          {__('Apply')}
        </Button>
      </ButtonGroup>
    </Modal.Footer>
  </Modal>
);

/**
 * Stacks its children with an even gap. A drawer can have several sections, each with its own
 * `qaType`.
 */
export const FiltersDrawerSection = ({ qaType, children }: { qaType?: string; children?: ReactNode }) => (
  <Modal.Body.Section qaType={qaType}>
    <Flex direction="vertical" gap="300">
      {children}
    </Flex>
  </Modal.Body.Section>
);
