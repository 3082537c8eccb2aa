/*
 * Lays out one card of the balance page: icon, heading with an optional tag, description, a value
 * on the right and, below that row, whatever children the caller adds. It holds no state and
 * fetches nothing; callers pass finished content. The title serves both as the visible heading and
 * as the accessible name of the section.
 */
import type { ReactNode } from 'react';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import type { GradientName } from '#src/design-system/illustrations/gradients.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';

interface BalanceChannelCardProps {
  icon: DesignIconComponent;
  gradientBackground: GradientName;
  title: string;
  /**
   * Shown as a positive badge beside the title; left out when missing or empty.
   */
  tag?: string;
  description: ReactNode;
  rightValue: ReactNode;
  qaType: string;
  children?: ReactNode;
}

const frame = css({ display: 'grid', gap: '200', padding: '250' });
const row = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '200' });
/**
 * Starts at 200px and takes the spare width. When the row has less room than that, the value wraps
 * below the words.
 */
const words = css({ flex: '[1 1 200px]', minWidth: '0' });
const line = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '100' });

/** A way in which messages go out, with what is left for it. */
export const BalanceChannelCard = ({
  icon,
  gradientBackground,
  title,
  tag,
  description,
  rightValue,
  qaType,
  children,
}: BalanceChannelCardProps) => (
  <Card>
    <section className={frame} aria-label={title} data-qa={qaType}>
      <div className={row}>
        <IconThumbnail size="l" icon={icon} gradientBackground={gradientBackground} />
        <div className={words}>
          <div className={line}>
            <Text as="h2" font="body-m-semibold">
              {title}
            </Text>
            {tag && <Tag variant="positive">{tag}</Tag>}
          </div>
          <Text color="neutralFaded">{description}</Text>
        </div>
        <div>{rightValue}</div>
      </div>
      {children}
    </section>
  </Card>
);
