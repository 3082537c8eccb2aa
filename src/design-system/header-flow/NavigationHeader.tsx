/*
 * Provides a page header as a set of parts that the caller nests: content with breadcrumbs and
 * title, then a suffix for actions. Layout changes at the tablet breakpoint happen in the style
 * recipes, while the title text uses a hook because its font and overflow are props. The parts
 * share no state or context.
 */
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { Text, type TextProps } from '#src/design-system/text/Text.tsx';
import { bandStyles } from './bandStyles.ts';

/**
 * The base values are for phones, and the tablet blocks replace them from that breakpoint on. The
 * line is therefore removed again in its own variant, even when isLined is true.
 */
const look = recipe({
  base: {
    ...bandStyles.row,
    minHeight: '[56px]',
    paddingInline: '[16px 8px]',
    background: 'background.page',
    tablet: { minHeight: '0', padding: '[24px 32px 0]' },
  },
  variants: {
    isLined: {
      true: {
        borderBlockEnd: '1px solid var(--color-border-neutral-faded)',
        tablet: { borderBlockEnd: 'none' },
      },
    },
  },
});
/**
 * The shared style has a minimum width of 0, so a long title can shrink and be cut instead of
 * pushing the suffix out.
 */
const contentLook = recipe({ base: bandStyles.content });
const breadcrumbsLook = recipe({
  base: { color: 'foreground.neutralFaded', tablet: { marginBlockEnd: '100' } },
});
const titleLook = recipe({ base: { display: 'flex', alignItems: 'center', gap: '150' } });
const suffixLook = recipe({ base: bandStyles.actions });

/** The parts for a page's header. On phones, a line separates it from the page. */
export const NavigationHeader = ({
  withoutBorder = false,
  ...rest
}: HtmlProps<'header', { withoutBorder?: boolean }>) => (
  <header {...getHtmlProps(rest, look({ isLined: !withoutBorder }))} />
);
NavigationHeader.displayName = 'Quorvel.DesignSystem.NavigationHeader';

const Content = (props: HtmlProps<'div'>) => <div {...getHtmlProps(props, contentLook())} />;
const Breadcrumbs = (props: HtmlProps<'div'>) => <div {...getHtmlProps(props, breadcrumbsLook())} />;
const Title = (props: HtmlProps<'div'>) => <div {...getHtmlProps(props, titleLook())} />;
const Suffix = (props: HtmlProps<'div'>) => <div {...getHtmlProps(props, suffixLook())} />;

/**
 * Renders the page's h1 unless the caller passes another element. Below the breakpoint a long
 * title is cut with an ellipsis; above it, it may break into several lines.
 */
function TitleText(props: TextProps) {
  const isWide = useIsAboveBreakpoint('tablet');
  return (
    <Text
      as="h1"
      font={isWide ? 'header-l-semibold' : 'header-s-semibold'}
      overflow={isWide ? 'break' : 'ellipsis'}
      {...props}
    />
  );
}

NavigationHeader.Content = Content;
NavigationHeader.Breadcrumbs = Breadcrumbs;
NavigationHeader.Title = Title;
NavigationHeader.TitleText = TitleText;
NavigationHeader.Suffix = Suffix;
