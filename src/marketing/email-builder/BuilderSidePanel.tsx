/*
 * Draws one panel in two ways: a full-height modal on a phone, and a titled column elsewhere. Both
 * get the same children and the same buttons, which are put together once before the layout is
 * chosen.
 */
import type { ReactNode } from 'react';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/marketing/texts.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

/**
 * The minimum of 0 lets the column get narrower than its widest content; a plain 1fr would not go
 * below that.
 */
const column = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '250' });
const head = css({ display: 'flex', alignItems: 'center', gap: '100', minHeight: '400' });
const foot = css({ display: 'flex', justifyContent: 'flex-end', gap: '100' });

interface BuilderSidePanelProps {
  title: string;
  /**
   * Closes the modal on a phone, and is what the back button calls elsewhere. Without it the
   * column has no back button.
   */
  onBack?: () => void;
  primaryAction?: ButtonProps;
  secondaryAction?: ButtonProps;
  children: ReactNode;
}

/**
 * Gives undefined when neither action is passed, so that the caller can leave out the whole
 * footer. The primary button comes last. The props of an action are spread after the variant, so a
 * variant of its own wins over "secondary".
 */
const buttonsOf = ({ primaryAction, secondaryAction }: Partial<BuilderSidePanelProps>) =>
  (primaryAction || secondaryAction) && (
    <>
      {secondaryAction && <Button variant="secondary" {...secondaryAction} />}
      {primaryAction && <Button {...primaryAction} />}
    </>
  );

/** A panel beside the mail; on a phone it covers the mail. */
export function BuilderSidePanel({ title, onBack, children, ...actions }: BuilderSidePanelProps) {
  const buttons = buttonsOf(actions);
  if (useIsMobile())
    return (
      <Modal isOpen compactHeader mobileHeight="full" title={title} onClose={onBack}>
        <Modal.Header />
        <Modal.Body>
          <Modal.Body.Section>
            <div className={column}>{children}</div>
          </Modal.Body.Section>
        </Modal.Body>
        {buttons && (
          <Modal.Footer>
            <Modal.Footer.Content gap="100">{buttons}</Modal.Footer.Content>
          </Modal.Footer>
        )}
      </Modal>
    );
  return (
    <div className={column}>
      <div className={head}>
        {onBack && (
          <Button variant="tertiary" size="s" icon={ArrowLeftIcon} isLabelHidden onAction={onBack}>
            {__('Back')}
          </Button>
        )}
        <Text as="h2" font="header-xs-semibold">
          {title}
        </Text>
      </div>
      {children}
      {buttons && <div className={foot}>{buttons}</div>}
    </div>
  );
}
