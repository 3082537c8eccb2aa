/*
 * Renders a padded block and a header for it, both with paddings chosen by name from one table.
 * `Section` can be another element through `as`, while its header is a `div` that also takes the
 * side padding class handed down by `SideEdgePadding`. The header is attached to `Section`, so
 * callers need one import.
 */
import type { ReactNode } from 'react';
import {
  type AnyElementProps,
  getHtmlProps,
  type HtmlProps,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { classTable, entryFor } from '#src/shared-ui/legacy-layout/classTable.ts';
import { SideEdgePadding } from '#src/shared-ui/legacy-layout/SideEdgePadding.tsx';

/**
 * Names with three parts read top, sides, bottom in pixels: `24-32-40` is 24 above, 32 at the
 * sides and 40 below. `unset` leaves the sides to other styles. The doubled `&&` gives the zero of
 * `0-0-24` more weight than a rule with a single class.
 */
const paddings = classTable({
  '24-32-40': { paddingBlock: '[24px 40px]', paddingInline: '400' },
  '0-20-40': { paddingBlockEnd: '500', paddingInline: '250' },
  '24-0-40': { paddingBlock: '[24px 40px]', paddingInline: '0' },
  '24-unset-40': { paddingBlock: '[24px 40px]' },
  '0-0-24': { paddingBlockEnd: '300', '&&': { paddingInline: '0' } },
  'bottom-16': { paddingBlockEnd: '200' },
  'bottom-24': { paddingBlockEnd: '300' },
  'bottom-56': { paddingBlockEnd: '700' },
});

export const Section = ({
  as: Element = 'div',
  padding = 'bottom-56',
  ...rest
}: AnyElementProps<{ padding?: string }>) => <Element {...getHtmlProps(rest, entryFor(paddings, padding))} />;
Section.displayName = 'Quorvel.Section';

const Header = ({
  subtitle,
  padding = 'bottom-16',
  children,
  ...rest
}: HtmlProps<'div', { subtitle?: ReactNode; padding?: string }>) => (
  <SideEdgePadding>
    {({ sideEdgePaddingClassName }) => (
      <div {...getHtmlProps(rest, sideEdgePaddingClassName, entryFor(paddings, padding))}>
        <Text as="h2" font="header-xs-semibold">
          {children}
        </Text>
        {subtitle && (
          <Text as="div" font="body-s-regular" color="neutralFaded">
            {subtitle}
          </Text>
        )}
      </div>
    )}
  </SideEdgePadding>
);
Header.displayName = 'Quorvel.SectionHeader';
Section.Header = Header;
