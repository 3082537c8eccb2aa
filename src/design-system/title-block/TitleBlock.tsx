/*
 * Lays out a heading with an optional description and, beside them, an optional suffix. `size`
 * picks a pair of fonts from `FONTS`, while `titleAs` sets the element, so look and heading level
 * are independent.
 */
import type { ElementType, ReactNode } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';

/**
 * The keys are also the allowed values of `size`.
 */
const FONTS = {
  xs: { title: 'body-s-semibold', description: 'body-s-regular' },
  s: { title: 'header-xs-semibold', description: 'body-s-regular' },
  m: { title: 'header-m-semibold', description: 'body-s-regular' },
  l: { title: 'header-l-semibold', description: 'body-s-regular' },
} as const;

const look = recipe({
  base: { display: 'flex', flexWrap: 'wrap', alignItems: 'flex-start', gap: '150' },
});
/**
 * The texts ask for 200px before they grow, so the suffix wraps below them when less is left: in a
 * block of 300px, a suffix of 120px leaves at most 180px and moves down. `minWidth` lets long
 * words shrink the column instead of overflowing it.
 */
const texts = recipe({
  base: { flex: '1 1 200px', minWidth: '0', display: 'grid', gap: '50' },
  variants: { alignment: { start: {}, center: { textAlign: 'center' } } },
});

interface TitleBlockOptions {
  title: ReactNode;
  /** The heading's level. */
  titleAs?: ElementType;
  description?: ReactNode;
  size?: keyof typeof FONTS;
  /** Shown at the end of the line, such as the page's buttons. */
  suffix?: ReactNode;
  /**
   * Centres the texts within their column; the suffix is not affected.
   */
  alignment?: 'start' | 'center';
}

/** The title of a page, a step or a section, with its icon, texts and buttons. */
export function TitleBlock({
  title,
  titleAs = 'h1',
  description,
  size = 'l',
  suffix,
  alignment = 'start',
  ...rest
}: Omit<HtmlProps<'div', TitleBlockOptions>, 'children'>) {
  return (
    <div {...getHtmlProps(rest, look())}>
      <div className={texts({ alignment })}>
        <Text as={titleAs} font={FONTS[size].title} overflow="break">
          {title}
        </Text>
        {description && (
          <Text font={FONTS[size].description} color="neutralFaded">
            {description}
          </Text>
        )}
      </div>
      {suffix}
    </div>
  );
}
TitleBlock.displayName = 'Quorvel.DesignSystem.TitleBlock';
