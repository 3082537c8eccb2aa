import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';

/** Replaces a link or button that has nothing to press. */
export const PlainElement = (props: HtmlProps<'div'>) => <div {...getHtmlProps(props)} />;
PlainElement.displayName = 'Quorvel.DesignSystem.PlainElement';
