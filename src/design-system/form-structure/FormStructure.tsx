/*
 * Lays out a form as sections, subsections and rows. The outermost layer is a function that
 * returns attributes instead of a component, so callers keep their own form element and its
 * handlers. The parts mostly turn options into class names for the stylesheet, and the two kinds
 * of header share one title block with different heading levels and sizes. Everything is reached
 * through the single exported object.
 */
import './formStructure.css';
import type { ComponentProps } from 'react';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import {
  type CommonProps,
  getHtmlProps,
  type HtmlProps,
} from '#src/design-system/conventions/getHtmlProps.ts';
import type { ResponsiveValue } from '#src/design-system/foundations/breakpoints.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { responsiveUtilityClasses } from '#src/design-system/foundations/responsiveClasses.ts';
import { mapResponsiveValue } from '#src/design-system/foundations/mapResponsiveValue.ts';
import type { SpacingToken } from '#src/design-system/foundations/tokenNames.ts';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { Divider } from '#src/design-system/layout/Divider.tsx';
import { Flex, type FlexProps } from '#src/design-system/layout/Flex.tsx';
import { useDSTexts } from '#src/design-system/texts/DSTextsProvider.tsx';
import { TitleBlock } from '#src/design-system/title-block/TitleBlock.tsx';
import { SectionBody } from './SectionBody.tsx';

interface WrapperOptions extends CommonProps {
  hasContainer?: boolean;
  /** A line between the sections. */
  hasDivider?: boolean;
  gap?: ResponsiveValue<SpacingToken>;
}

/** The attributes of the caller's form element. */
function getWrapperProps<Options extends WrapperOptions>(options = {} as Options) {
  // The layout options are taken out here so that they don't end up as attributes. What remains,
  // such as onSubmit, goes on to the form element.
  const { hasContainer, hasDivider, gap = '800', ...rest } = options;
  // With a divider the gap is 500, whatever the caller passes. The line is a sibling of the
  // sections, so the gap can apply on both of its sides.
  return getHtmlProps(
    rest,
    's-for__layout',
    hasContainer && '--has-container',
    hasDivider && '--has-divider',
    ...responsiveUtilityClasses({ gap: hasDivider ? '500' : gap }),
  );
}

/**
 * The divider is rendered after each section, even the last one and even without hasDivider.
 * Whether it shows is left to the stylesheet, which can go by the wrapper's --has-divider class.
 * The fragment keeps both elements direct children of the layout.
 */
function Section({ hasContainer, ...rest }: HtmlProps<'div', { hasContainer?: boolean }>) {
  return (
    <>
      <div {...getHtmlProps(rest, 's-for__section', hasContainer && '--has-container')} />
      <Divider className="s-for__divider" />
    </>
  );
}
Section.displayName = 'Quorvel.DesignSystem.FormStructure.Section';

type HeaderProps = ComponentProps<typeof TitleBlock>;

/**
 * The caller's styles are merged over the centring, so passing some other style doesn't lose it.
 */
const Header = ({ css, ...rest }: HeaderProps) => (
  <TitleBlock css={{ alignItems: 'center', ...css }} {...rest} />
);

/**
 * The size depends on the laptop breakpoint, 1024 px, but one passed by the caller comes later in
 * the spread and wins.
 */
function SectionHeader({ className, ...rest }: HeaderProps) {
  const size = useIsAboveBreakpoint('laptop') ? 'm' : 's';
  return <Header titleAs="h2" size={size} className={cx('s-for__section-header', className)} {...rest} />;
}
SectionHeader.displayName = 'Quorvel.DesignSystem.FormStructure.Section.Header';

/**
 * The words come from the design system's texts rather than from the caller, which is why children
 * are left out of the type.
 */
function OnOffTag({ isOn, ...rest }: Omit<ComponentProps<typeof Tag>, 'children'> & { isOn: boolean }) {
  const { tagOn, tagOff } = useDSTexts().FormStructure;
  return (
    <Tag variant={isOn ? 'positive' : 'disabled'} {...rest}>
      {isOn ? tagOn : tagOff}
    </Tag>
  );
}

Section.Header = SectionHeader;
Section.Body = SectionBody;
Section.OnOffTag = OnOffTag;

function Subsection({ isCompact, ...rest }: HtmlProps<'div', { isCompact?: boolean }>) {
  return <div {...getHtmlProps(rest, 's-for__subsection', isCompact && '--is-compact')} />;
}
Subsection.displayName = 'Quorvel.DesignSystem.FormStructure.Subsection';

const SubsectionHeader = (props: HeaderProps) => <Header titleAs="h3" size="xs" {...props} />;
SubsectionHeader.displayName = 'Quorvel.DesignSystem.FormStructure.Subsection.Header';
Subsection.Header = SubsectionHeader;

/**
 * The direction is narrowed to the two values that Row's callbacks tell apart.
 */
interface RowProps extends Omit<FlexProps, 'direction'> {
  direction?: ResponsiveValue<'row' | 'column'>;
  align?: FlexProps['alignItems'];
  splitEqually?: boolean;
}

/**
 * Without "as const" both values would widen to string and no longer fit the type of direction.
 */
const ROW_FROM_TABLET = { default: 'column', tablet: 'row' } as const;

/** Fields side by side; on a phone, stacked. */
function Row({ direction = ROW_FROM_TABLET, align, splitEqually, className, ...rest }: RowProps) {
  // Alignment and gap are derived from the direction for each width. The default direction gives
  // "stretch" and 300 from 0 px, then "start" and 200 from 768 px. An align replaces the derived
  // alignment at all widths, and a gap from the caller wins because the rest is spread last.
  return (
    <Flex
      direction={direction}
      alignItems={align ?? mapResponsiveValue(direction, (way) => (way === 'row' ? 'start' : 'stretch'))}
      gap={mapResponsiveValue(direction, (way): SpacingToken => (way === 'row' ? '200' : '300'))}
      className={cx('s-for__row', splitEqually && '--split-equally', className)}
      {...rest}
    />
  );
}
Row.displayName = 'Quorvel.DesignSystem.FormStructure.Row';

/** A form's layout: `<form {...FormStructure.getWrapperProps()}>` with sections, their subsections and rows. */
export const FormStructure = { getWrapperProps, Section, Subsection, Row };
