/*
 * Provides the parts that are put inside a list row. Prefix, content, suffix and footer name the
 * grid area they belong to, so the row's grid must define areas called "prefix", "main", "suffix"
 * and "footer". Prefix and suffix share one factory and wrap the plain affix, which adds no box
 * around its two sections. Properties that a part doesn't use itself go on to its outer element.
 */
import type { ReactNode } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { Text, type TextProps } from '#src/design-system/text/Text.tsx';

interface Sections {
  leftSection?: ReactNode;
  rightSection?: ReactNode;
}

/**
 * The left section is pinned to column 1; the right one has no fixed column and flows into a free
 * one.
 */
const section = recipe({
  base: {
    display: 'grid',
    gridAutoFlow: 'column',
    alignItems: 'center',
    justifyItems: 'center',
    columnGap: '150',
  },
  variants: { isLeft: { true: { gridColumn: 1 } } },
});

/** The space before or after a row's content, for up to two parts. */
export const ListItemAffix = ({ leftSection, rightSection }: Sections) => (
  <>
    {leftSection && <div className={section({ isLeft: true })}>{leftSection}</div>}
    {rightSection && <div className={section()}>{rightSection}</div>}
  </>
);
ListItemAffix.displayName = 'Quorvel.DesignSystem.ListItem.Affix';

/**
 * The margin lies on the side that faces the content. Being logical, it changes sides in
 * right-to-left languages.
 */
const affix = recipe({
  base: { display: 'grid', gridAutoFlow: 'column', columnGap: '150' },
  variants: {
    area: {
      prefix: { gridArea: 'prefix', marginInlineEnd: '150' },
      suffix: { gridArea: 'suffix', marginInlineStart: '150' },
    },
  },
});

type AffixProps = HtmlProps<'div', Sections>;

/**
 * Makes the component for one side. With neither section it draws nothing, so no empty box with a
 * margin is left in the row.
 */
function affixIn(area: 'prefix' | 'suffix') {
  return function PlacedAffix({ leftSection, rightSection, ...rest }: AffixProps) {
    if (!leftSection && !rightSection) return null;
    return (
      <div {...getHtmlProps(rest, affix({ area }))}>
        <ListItemAffix leftSection={leftSection} rightSection={rightSection} />
      </div>
    );
  };
}

/**
 * Both components come from the same inner function, so their display names are set here to tell
 * them apart.
 */
export const ListItemPrefix = Object.assign(affixIn('prefix'), {
  displayName: 'Quorvel.DesignSystem.ListItem.Prefix',
});
export const ListItemSuffix = Object.assign(affixIn('suffix'), {
  displayName: 'Quorvel.DesignSystem.ListItem.Suffix',
});

/**
 * `rest` comes after the defaults, so a caller can change the heading level or the font. `bdi`
 * isolates the label's direction: a name in Arabic doesn't reorder the text around it.
 */
const Label = ({ label, ...rest }: TextProps & { label: ReactNode }) => (
  <Text as="h3" font="body-s-semibold" color="neutral" overflow="break" {...rest}>
    <bdi>{label}</bdi>
  </Text>
);
Label.displayName = 'Quorvel.DesignSystem.ListItem.Content.Label';

const Description = ({ description, ...rest }: TextProps & { description: ReactNode }) => (
  <Text as="h4" font="body-s-regular" color="neutralFaded" overflow="break" {...rest}>
    {description}
  </Text>
);
Description.displayName = 'Quorvel.DesignSystem.ListItem.Content.Description';

/**
 * Grid items don't shrink below their content's minimum width by default; `minWidth` 0 lets a long
 * text wrap instead of widening the row.
 */
const content = recipe({ base: { gridArea: 'main', display: 'grid', minWidth: '0' } });

export const ListItemContent = (props: HtmlProps<'div'>) => <div {...getHtmlProps(props, content())} />;
ListItemContent.displayName = 'Quorvel.DesignSystem.ListItem.Content';
ListItemContent.Label = Label;
ListItemContent.Description = Description;

const row = recipe({ base: { display: 'flex', alignItems: 'center', gap: '150', minWidth: '0' } });
/**
 * The automatic margin takes up the free space of the line, which pushes the right section to its
 * end.
 */
const rowEnd = recipe({ base: { marginInlineStart: 'auto' } });

/** A line of the content with something at its start or end. */
export function ListItemRow({ leftSection, rightSection, children, ...rest }: AffixProps) {
  // The left section becomes a flex item without a wrapper; the right one needs a wrapper to carry
  // the automatic margin.
  return (
    <div {...getHtmlProps(rest, row())}>
      {leftSection}
      {children}
      {rightSection && <div className={rowEnd()}>{rightSection}</div>}
    </div>
  );
}
ListItemRow.displayName = 'Quorvel.DesignSystem.ListItem.Row';

const footer = recipe({
  base: { gridArea: 'footer', marginBlockStart: '150', marginInlineEnd: '150' },
});

/** Below the content, as wide as content and suffix together. */
export const ListItemFooter = (props: HtmlProps<'div'>) => <div {...getHtmlProps(props, footer())} />;
ListItemFooter.displayName = 'Quorvel.DesignSystem.ListItem.Footer';
