/*
 * Gives the loyalty modals a common frame with a header, a spaced body and a footer row. It passes
 * isOpen as a constant, so closing means that the parent stops rendering it in response to
 * onClose.
 */
import type { ReactNode } from 'react';
import { fieldColumn, spreadRow } from '#src/clients/shared/clientLayout.ts';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';

interface LoyaltyModalLayoutProps {
  title: string;
  body: ReactNode;
  footer?: ReactNode;
  /**
   * Goes to the body section, not to the modal as a whole.
   */
  qaType?: string;
  onClose: () => void;
}

export const LoyaltyModalLayout = ({ title, body, footer, qaType, onClose }: LoyaltyModalLayoutProps) => (
  <Modal isOpen title={title} mobileHeight="hug" onClose={onClose}>
    <Modal.Header />
    <Modal.Body>
      <Modal.Body.Section qaType={qaType}>
        <div className={cx(fieldColumn, css({ paddingBlockStart: '100' }))}>{body}</div>
      </Modal.Body.Section>
    </Modal.Body>
    <Modal.Footer>
      <div className={cx(spreadRow, css({ width: 'fullWidth' }))}>{footer}</div>
    </Modal.Footer>
  </Modal>
);
