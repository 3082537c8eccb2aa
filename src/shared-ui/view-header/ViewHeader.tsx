/*
 * Builds a page header from a flex row and parts attached to it as properties, so that one import
 * gives access to them all. The row turns a plain string into the title and renders other children
 * as given. The parts are presets over layout and text components and share no state.
 */
import { cx } from '#src/design-system/foundations/css.ts';
import { Text, type TextProps } from '#src/design-system/text/Text.tsx';
import { type ClassKey, classOf, entryFor, pixelTable } from '#src/shared-ui/legacy-layout/classTable.ts';
import { Core, type CoreProps } from '#src/shared-ui/legacy-layout/Core.tsx';
import { styledBox } from '#src/shared-ui/legacy-layout/styledBox.tsx';
import { Breadcrumbs } from './Breadcrumbs.tsx';

/**
 * The presets come before the spread, so a caller's props replace them.
 */
const TitleText = (props: TextProps) => <Text as="h1" font="header-l-semibold" overflow="break" {...props} />;
TitleText.displayName = 'Quorvel.ViewHeader.TitleText';

/** The header of a page: a `Prefix`, the `Content` with trail, title and description, and the actions in a `Suffix`. */
export const ViewHeader = ({ padding = 'default', children, ...rest }: CoreProps) => (
  <Core
    flex="row"
    alignItems="center"
    space="16"
    {...rest}
    padding={padding === 'default' ? '24-se-24-se' : padding}
  >
    {typeof children === 'string' ? <TitleText>{children}</TitleText> : children}
  </Core>
);
ViewHeader.displayName = 'Quorvel.ViewHeader';

/**
 * Because it doesn't shrink, a long title gives way before the prefix is squeezed.
 */
const Prefix = (props: CoreProps) => <Core flex="row" shrink={false} {...props} />;
Prefix.displayName = 'Quorvel.ViewHeader.Prefix';

/**
 * By default a flex item doesn't get narrower than its content. A minimum width of zero lets long
 * text wrap instead of pushing the suffix out of the row.
 */
const narrowable = classOf({ minWidth: '0' });
/**
 * Both are needed: `alignItems` centres the parts in the column, `textAlign` the lines of text
 * within them.
 */
const centred = classOf({ alignItems: 'center', textAlign: 'center' });

/**
 * `className` is taken out of the other props so that it is added to the classes set here and
 * doesn't replace them.
 */
const Content = ({ center = false, className, ...rest }: CoreProps<{ center?: boolean }>) => (
  <Core flex="column" grow {...rest} className={cx(narrowable, center && centred, className)} />
);
Content.displayName = 'Quorvel.ViewHeader.Content';

const Description = (props: TextProps) => (
  <Text font="body-s-regular" color="neutralFaded" css={{ marginBlockStart: '50' }} {...props} />
);
Description.displayName = 'Quorvel.ViewHeader.Description';

const maxWidths = pixelTable([200, 300, 400, 500], (maxWidth) => ({ maxWidth }));

const Suffix = ({ maxWidth, className, ...rest }: CoreProps<{ maxWidth?: ClassKey }>) => (
  <Core
    flex="row"
    shrink={false}
    space="8"
    {...rest}
    className={cx(entryFor(maxWidths, maxWidth), className)}
  />
);
Suffix.displayName = 'Quorvel.ViewHeader.Suffix';

ViewHeader.Prefix = Prefix;
ViewHeader.Content = Content;
ViewHeader.Title = styledBox('Quorvel.ViewHeader.Title', {
  display: 'flex',
  alignItems: 'center',
  gap: '100',
});
ViewHeader.TitleText = TitleText;
ViewHeader.Description = Description;
ViewHeader.Suffix = Suffix;
ViewHeader.Breadcrumbs = Breadcrumbs;
