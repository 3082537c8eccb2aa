import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';

/** Stands where a link or a button would, if there were something to press. */
export const PlainElement = (props: HtmlProps<'div'>) => <div {...getHtmlProps(props)} />;
PlainElement.displayName = 'Quorvel.DesignSystem.PlainElement';
