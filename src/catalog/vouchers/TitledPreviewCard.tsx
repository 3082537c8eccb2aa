/*
 * Draws a bordered card with a title, an optional line of prefix and subtitle, and the preview
 * itself below. Props that the card doesn't use are passed to getHtmlProps together with the
 * card's class.
 */
import type { ElementType, ReactNode } from 'react';
import { getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';

/**
 * Shared by the frame and the inner dividers so that they look the same.
 */
const LINE = '1px solid var(--color-border-neutral-faded)';
const card = css({ border: LINE, borderRadius: 'l', background: 'background.base', overflow: 'hidden' });
const area = recipe({ variants: { isLined: { true: { borderBlockStart: LINE } } } });
/**
 * The title and the subtitle line use the same inset, which keeps their text aligned.
 */
const INSET = { paddingBlock: '150', paddingInline: '200' } as const;
const subject = css({ ...INSET, display: 'flex', gap: '100', borderBlockEnd: LINE });

interface TitledPreviewCardProps {
  as?: ElementType;
  title: ReactNode;
  /**
   * Draws the divider below the title by itself, but the subtitle line appears only if subTitle is
   * given too.
   */
  subtitlePrefix?: ReactNode;
  subTitle?: ReactNode;
  qaType?: string;
  className?: string;
  children?: ReactNode;
}

/** A frame for previews of what clients will see. */
export const TitledPreviewCard = ({
  as: Element = 'div',
  title,
  subtitlePrefix,
  subTitle,
  children,
  ...rest
}: TitledPreviewCardProps) => (
  <Element {...getHtmlProps(rest, card)}>
    <Text as="h2" font="body-s-semibold" qaType="title" css={INSET}>
      {title}
    </Text>
    <div className={area({ isLined: Boolean(subtitlePrefix) })}>
      {subtitlePrefix && subTitle && (
        <div className={subject}>
          <Text color="neutralFaded" noWrap qaType="subtitle-prefix">
            {subtitlePrefix}
          </Text>
          <Text overflow="ellipsis" qaType="subtitle">
            {subTitle}
          </Text>
        </div>
      )}
      {children}
    </div>
  </Element>
);
