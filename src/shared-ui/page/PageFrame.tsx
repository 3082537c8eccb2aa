import type { ReactNode, Ref } from 'react';
import { ArrowDownUpIcon } from '#src/design-icons/ArrowDownUpIcon.tsx';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { HeadRow, useHeadFold } from './HeadRow.tsx';
import { PAGE_TITLE_FONT } from './pageFonts.ts';

const scroller = css({ flexGrow: 1, minWidth: '0', minHeight: '0', overflowY: 'auto' });
const column = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '200',
  padding: '[12px 20px 24px]',
  tablet: { gap: '250', padding: '[24px 32px]' },
});

interface PageFrameProps {
  maxWidth?: number;
  qaType?: string;
  /** The scrolling element. */
  ref?: Ref<HTMLDivElement>;
  children: ReactNode;
}

/** A page of an area: a single scrolling column. */
export const PageFrame = ({ maxWidth, qaType, ref, children }: PageFrameProps) => (
  <div ref={ref} className={scroller} data-qa={qaType}>
    <div className={column} style={{ maxWidth }}>
      {children}
    </div>
  </div>
);

// Always the same height, so that the title stays in place from page to page.
const titleRow = css({ minHeight: '500' });

const below = css({ display: 'grid', marginBlockStart: '200' });

interface PageHeadProps {
  /** Shown above the title: the page's place in the application. */
  trail?: ReactNode;
  /** The record's picture. */
  picture?: ReactNode;
  title: ReactNode;
  titleQaType?: string;
  /** The number of rows in the list. */
  total?: number;
  /** The record's status: a `Tag`. */
  status?: ReactNode;
  description?: ReactNode;
  qaType?: string;
  /** A button that can't be reduced to an icon. On a phone, it is shown with its text below the others. */
  wordedButton?: ReactNode;
  /** The page's other buttons, with the black one last. */
  children?: ReactNode;
}

/** The header of every page. On a phone, its buttons are icons. */
export function PageHead({
  trail,
  picture,
  title,
  titleQaType,
  total,
  status,
  description,
  qaType,
  wordedButton,
  children,
}: PageHeadProps) {
  const isPhone = useIsMobile();
  const buttons = (
    <>
      {children}
      {!isPhone && wordedButton}
    </>
  );
  return (
    <header data-qa={qaType}>
      {trail}
      <HeadRow className={titleRow} isFolded={isPhone} end={buttons}>
        {picture}
        {title && (
          <Text as="h1" font={PAGE_TITLE_FONT} qaType={titleQaType}>
            {title}
          </Text>
        )}
        {total !== undefined && <Tag qaType="list-count">{formatNumber(total)}</Tag>}
        {status}
      </HeadRow>
      {description && (
        <Text color="neutralFaded" css={{ marginBlockStart: '50' }}>
          {description}
        </Text>
      )}
      {isPhone && wordedButton && <div className={below}>{wordedButton}</div>}
    </header>
  );
}

/** A button of a header. If there is little room, only its icon is shown. */
export const HeadButton = (props: ButtonProps) => (
  <Button icon={PlusIcon} iconPosition="left" isLabelHidden={useHeadFold()} {...props} />
);

/** Opens the dialog for reordering the rows of a list. */
export const OrderButton = (props: ButtonProps) => (
  <HeadButton variant="secondary" icon={ArrowDownUpIcon} {...props} />
);

/** A link to the page above, with that page's name as its text. It goes into a header's `trail`. */
export function WayBack(props: Pick<ButtonProps, 'children' | 'onAction' | 'qaType'>) {
  const look = useIsMobile()
    ? ({ variant: 'tertiary', css: { marginInlineStart: '-200', marginBlockEnd: '50' } } as const)
    : ({ variant: 'secondary', size: 's', css: { marginBlockEnd: '200' } } as const);
  return <Button icon={ArrowLeftIcon} iconPosition="left" {...look} {...props} />;
}
