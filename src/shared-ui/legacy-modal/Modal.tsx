/*
 * Builds the older modal's parts on the design system's dialog. The shape travels upwards: `Modal`
 * holds it as state and hands the setter down through `ShapeContext`, and a card inside reports
 * its size and height, from which the dialog gets its own. The header changes the dialog's context
 * for itself alone, and the other parts mostly pass their props on. Callers reach the parts as
 * properties of `Modal`.
 */
import { type ComponentProps, createContext, type ReactNode, use, useLayoutEffect, useState } from 'react';
import { getQaProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { DialogContext, type DialogSize, useDialogContext } from '#src/design-system/modal/DialogContext.ts';
import { Modal as Dialog, type ModalProps } from '#src/design-system/modal/Modal.tsx';
import { Card } from '#src/shared-ui/legacy-card/Card.tsx';
import { entryFor } from '#src/shared-ui/legacy-layout/classTable.ts';
import { type CoreProps, useCoreProps } from '#src/shared-ui/legacy-layout/Core.tsx';

interface CardShape {
  size?: string;
  /** "content" or "full". */
  height?: string;
}

const SIZES: Record<string, DialogSize> = {
  medium: 'wide',
  large: 'wide',
  wide: 'wide',
  xlarge: 'wider',
  wider: 'wider',
};

/** Inside a modal, the design system's dialog is the card, so the card only passes on its shape. */
const ShapeContext = createContext<((shape: CardShape) => void) | null>(null);

/** Open while mounted, unless `isOpen` says otherwise. */
export function Modal({
  isOpen = true,
  size,
  children,
  ...rest
}: Omit<ModalProps, 'size'> & { size?: string }) {
  // Empty until a card reports, so a modal without a card hugs its content on a phone. A `size` on
  // the modal itself goes before the card's.
  const [shape, setShape] = useState<CardShape>({});
  const isFull = shape.height === 'full';
  return (
    <Dialog
      isOpen={isOpen}
      compactHeader
      size={entryFor(SIZES, size ?? shape.size)}
      mobileHeight={isFull ? 'full' : 'hug'}
      dialogContainerUnsafeStyle={isFull ? { height: '100dvh' } : undefined}
      {...rest}
    >
      <ShapeContext value={setShape}>{children}</ShapeContext>
    </Dialog>
  );
}
Modal.displayName = 'Quorvel.Modal';

/**
 * Takes the wrapper out of the layout, so the header, content and footer are laid out as if they
 * stood directly in the dialog.
 */
const passingThrough = css({ display: 'contents' });

type CardProps = CardShape & { border?: boolean; className?: string; qaType?: string; children?: ReactNode };

function ModalCard({ size = 'default', height = 'content', border = true, ...rest }: CardProps) {
  const setShape = use(ShapeContext);
  // A layout effect, so the new shape is applied before the browser paints and the modal doesn't
  // flash in another size. It depends on the two strings, not on an object, and so runs again when
  // one of them changes, not on each render.
  useLayoutEffect(() => setShape?.({ size, height }), [setShape, size, height]);
  // The context is null outside a modal, where the card has to draw its own ground, border and
  // shadow.
  if (!setShape) return <Card shadow roundedCorners background="white" border={border} {...rest} />;
  return (
    <div className={cx(passingThrough, rest.className)} {...getQaProps(rest.qaType)}>
      {rest.children}
    </div>
  );
}
ModalCard.displayName = 'Quorvel.Modal.Card';

type HeaderProps = Omit<ComponentProps<typeof Dialog.Header>, 'title' | 'suffix'> & {
  title?: string;
  suffixAddon?: ReactNode;
};

function Header({ title, suffixAddon, ...rest }: HeaderProps) {
  const dialog = useDialogContext();
  // The title is passed on through the context; without one, the dialog's own title stays, while
  // an empty string replaces it. `close` is blanked there, so a caller who wants a close button
  // passes `onClose`, as the settings modal does.
  return (
    <DialogContext value={{ ...dialog, title: title ?? dialog.title, compactHeader: true, close: undefined }}>
      <Dialog.Header
        suffix={suffixAddon}
        backQaType="go-back-modal-button"
        closeQaType="close-modal-button"
        {...rest}
      />
    </DialogContext>
  );
}
Header.displayName = 'Quorvel.Modal.Header';

const overflowing = css({ overflow: 'visible' });

/** The part that scrolls. */
function Content({ overflowVisible, className, ...rest }: CoreProps<{ overflowVisible?: boolean }>) {
  return (
    <Dialog.Body {...useCoreProps({ ...rest, className: cx(overflowVisible && overflowing, className) })} />
  );
}
Content.displayName = 'Quorvel.Modal.Content';

/** By default, it has the padding of every dialog. */
function Section(props: ComponentProps<typeof Card.Section>) {
  const { padding, divider, background, className, qaType, children } = props;
  // A given padding wins because the props are spread last; a section with just a divider gets
  // 16px above, 32px below and 24px at the sides.
  if (padding || divider || background) return <Card.Section padding="16-24-32-24" {...props} />;
  return (
    <Dialog.Body.Section className={className} qaType={qaType}>
      {children}
    </Dialog.Body.Section>
  );
}
Section.displayName = 'Quorvel.Modal.Section';

/**
 * A function of its own, so that the display name below isn't set on the card's header.
 */
const SectionHeader = (props: ComponentProps<typeof Card.SectionHeader>) => <Card.SectionHeader {...props} />;
SectionHeader.displayName = 'Quorvel.Modal.SectionHeader';

interface FooterProps {
  tertiaryAction?: ReactNode;
  secondaryAction?: ReactNode;
  primaryAction?: ReactNode;
  className?: string;
}

const Footer = ({ tertiaryAction, secondaryAction, primaryAction, className }: FooterProps) => (
  <Dialog.Footer className={className}>
    {tertiaryAction && <Dialog.Footer.Tertiary>{tertiaryAction}</Dialog.Footer.Tertiary>}
    <Dialog.Footer.Content gap="100">
      {secondaryAction}
      {primaryAction}
    </Dialog.Footer.Content>
  </Dialog.Footer>
);
Footer.displayName = 'Quorvel.Modal.Footer';

Modal.Card = ModalCard;
Modal.Header = Header;
Modal.Content = Content;
Modal.Section = Section;
Modal.SectionHeader = SectionHeader;
Modal.Footer = Footer;
