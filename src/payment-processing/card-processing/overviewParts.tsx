// What the page of the card payments is built of.
import type { ReactNode } from 'react';
import { CheckCircleIcon } from '#src/design-icons/CheckCircleIcon.tsx';
import { ProhibitIcon } from '#src/design-icons/ProhibitIcon.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { __ } from '#src/payment-processing/texts.ts';

/**
 * The start alignment keeps buttons at their own width, where a flex column would otherwise
 * stretch them.
 */
const content = css({ display: 'flex', flexDirection: 'column', alignItems: 'flex-start', gap: '200' });
/**
 * Shared by the feature lines and the items of the steps list.
 */
const line = css({ display: 'flex', alignItems: 'center', gap: '100' });
const heading = css({ display: 'flex', justifyContent: 'space-between', gap: '200' });

interface OverviewCardContentProps {
  children: ReactNode;
  padding?: '0' | '200';
}

/**
 * Only '200' sets an inline padding, which React writes as 16px. The default '0' sets none.
 */
export const OverviewCardContent = ({ children, padding = '0' }: OverviewCardContentProps) => (
  <div className={content} style={{ padding: padding === '200' ? 16 : undefined }}>
    {children}
  </div>
);

interface OverviewFeatureLineProps {
  children: ReactNode;
  disabled?: boolean;
  qaType?: string;
}

/**
 * Leaving out disabled counts as fulfilled and shows the check icon.
 */
export const OverviewFeatureLine = ({ children, disabled, qaType }: OverviewFeatureLineProps) => (
  <div className={line}>
    {disabled ? <ProhibitIcon size="l" color="danger" /> : <CheckCircleIcon size="l" color="positive" />}
    <Text as="span" font="body-s-regular" qaType={qaType}>
      {children}
    </Text>
  </div>
);

interface OverviewCardProps {
  title: string;
  description?: string;
  Icon: DesignIconComponent;
  qaType: string;
  /** Whether the feature has to wait for the card payments. */
  paymentsDisabled?: boolean;
  content: ReactNode;
}

/**
 * The content prop is renamed to children so that it doesn't shadow the content class above.
 * paymentsDisabled only adds a line and leaves the children as they are, so a card that has to
 * hide something does that in the content it passes.
 */
export const OverviewCard = ({
  title,
  description,
  Icon,
  qaType,
  paymentsDisabled,
  content: children,
}: OverviewCardProps) => (
  <Card qaType={qaType}>
    <OverviewCardContent padding="200">
      <IconThumbnail icon={Icon} variant="neutral" />
      <div>
        <Text as="h2" font="header-xs-semibold">
          {title}
        </Text>
        {description && <Text color="neutralFaded">{description}</Text>}
      </div>
      {paymentsDisabled && <OverviewFeatureLine disabled>{__('Requires card payments')}</OverviewFeatureLine>}
      {children}
    </OverviewCardContent>
  </Card>
);

interface StatusHeadingBlockProps {
  title: string;
  tagVariant: 'positive' | 'neutral';
  tagText: string;
  content: ReactNode;
}

/**
 * The content is put in a div, so it may hold block elements such as a list of steps.
 */
export const StatusHeadingBlock = ({
  title,
  tagVariant,
  tagText,
  content: children,
}: StatusHeadingBlockProps) => (
  <div>
    <div className={heading}>
      <Text as="h2" font="header-xs-semibold">
        {title}
      </Text>
      <Tag variant={tagVariant}>{tagText}</Tag>
    </div>
    <Text as="div" font="body-s-regular" css={{ marginBlockStart: '50' }}>
      {children}
    </Text>
  </div>
);

/**
 * Without flex: 'none' the dot could shrink when the text beside it is long.
 */
const dot = recipe({
  base: { flex: 'none', width: '100', height: '100', borderRadius: 'rounded' },
  variants: {
    isActive: { true: { background: 'foreground.accent' }, false: { background: 'foreground.ghost' } },
  },
});
const steps = css({ display: 'grid', gap: '100' });

interface OverviewStepsListProps {
  items: readonly string[];
  /**
   * Counted from 0. A number outside the list, such as -1 or the number of items, marks no step as
   * current.
   */
  activeItemIdx: number;
}

/**
 * The texts are the React keys, so they have to differ from each other. With three items and
 * activeItemIdx 1, the second gets aria-current, the accent dot and the stronger text. The first
 * and third look alike, as steps already passed aren't marked in any way.
 */
export const OverviewStepsList = ({ items, activeItemIdx }: OverviewStepsListProps) => (
  <ol className={steps}>
    {items.map((item, index) => (
      <li key={item} className={line} aria-current={index === activeItemIdx ? 'step' : undefined}>
        <span className={dot({ isActive: index === activeItemIdx })} />
        <Text
          as="span"
          color={index === activeItemIdx ? 'neutral' : 'neutralFaded'}
          qaType="overview-page-list-item-content"
        >
          {item}
        </Text>
      </li>
    ))}
  </ol>
);
