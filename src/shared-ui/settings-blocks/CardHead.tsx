import type { ComponentProps, ReactNode } from 'react';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';

const head = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  alignItems: 'baseline',
  gap: '[2px 16px]',
});
const end = css({ gridRowStart: '1', gridColumnStart: '2' });
const besideBoth = css({ tablet: { gridRowEnd: 'span 2' } });
// A phone has no room for the description beside a button.
const underAction = css({ gridColumn: '1 / 3', tablet: { gridColumn: '1' } });

export interface CardHeadProps {
  title: ReactNode;
  description?: ReactNode;
  /** "Edit" is a link here. */
  action?: ReactNode;
  font?: ComponentProps<typeof Text>['font'];
  titleQaType?: string;
  descriptionQaType?: string;
}

/** Heads a card or a block of the settings and the account. */
export const CardHead = ({
  title,
  description,
  action,
  font = 'header-xs-semibold',
  titleQaType,
  descriptionQaType,
}: CardHeadProps) => (
  <div className={head}>
    <Text as="h2" font={font} overflow="break" qaType={titleQaType}>
      {title}
    </Text>
    {description && (
      <Text color="neutralFaded" className={action ? underAction : undefined} qaType={descriptionQaType}>
        {description}
      </Text>
    )}
    {action && <div className={cx(end, Boolean(description) && besideBoth)}>{action}</div>}
  </div>
);
