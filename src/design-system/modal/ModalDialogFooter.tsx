/*
 * Renders the row of actions at the end of a dialog and tells the dialog that it is there.
 * Mounting sets `hasFooter` in the dialog context, and the body then drops its own bottom padding.
 * The body in turn reports whether its end is in view, which decides on `--is-scrolled` here.
 */
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { useClientLayoutEffect } from '#src/design-system/hooks/useClientLayoutEffect.ts';
import { Flex, type FlexProps } from '#src/design-system/layout/Flex.tsx';
import { type DialogSize, useDialogContext } from './DialogContext.ts';

type FooterProps = HtmlProps<'footer', { align?: 'space-between' | 'start' | 'center' | 'end' }>;

/** Contains the dialog's actions, always within reach. */
export function ModalDialogFooter({ align = 'space-between', ...rest }: FooterProps) {
  const { showScrolledFooter, setHasFooter } = useDialogContext();
  // The cleanup matters when the footer goes while the dialog stays open: without it, the body
  // would go on without its bottom padding.
  useClientLayoutEffect(() => {
    setHasFooter(true);
    return () => setHasFooter(false);
  }, [setHasFooter]);

  const look = ['mal-dia__footer', showScrolledFooter && '--is-scrolled', `--align-${align}`];
  return <footer {...getHtmlProps(rest, ...look)} />;
}
ModalDialogFooter.displayName = 'Quorvel.DesignSystem.ModalDialog.Footer';

/**
 * Sizes without an entry give undefined and so add no class; a new size needs an entry only if its
 * footer looks different.
 */
const SIZE_CLASSES: { [size in DialogSize]?: string } = { wide: '--size-wide' };

function Content({ unsafeClassName, ...rest }: FlexProps) {
  const { size } = useDialogContext();
  const classes = cx('mal-dia__footer-content', SIZE_CLASSES[size], unsafeClassName);
  return <Flex justifyContent="flex-end" {...rest} unsafeClassName={classes} />;
}
Content.displayName = 'Quorvel.DesignSystem.ModalDialog.Footer.Content';

/** For an action that is separate from the others, at the start. */
function Tertiary(props: FlexProps) {
  return <Flex alignSelf="flex-start" {...props} />;
}
Tertiary.displayName = 'Quorvel.DesignSystem.ModalDialog.Footer.Tertiary';

ModalDialogFooter.Content = Content;
ModalDialogFooter.Tertiary = Tertiary;
