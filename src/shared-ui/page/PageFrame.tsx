import type { ReactNode, Ref } from 'react';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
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
  /** The element that scrolls. */
  ref?: Ref<HTMLDivElement>;
  children: ReactNode;
}

/** A page of an area: one column that scrolls. */
export const PageFrame = ({ maxWidth, qaType, ref, children }: PageFrameProps) => (
  <div ref={ref} className={scroller} data-qa={qaType}>
    <div className={column} style={{ maxWidth }}>
      {children}
    </div>
  </div>
);

const titleRow = css({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: '100',
  minHeight: '500',
});
// Of one height whatever it holds, so that the title stands still from page to page.
const buttons = css({
  display: 'flex',
  flex: 'none',
  alignItems: 'center',
  gap: '100',
  height: '500',
  marginInlineStart: 'auto',
});

interface PageHeadProps {
  title: ReactNode;
  /** How many rows the list has. */
  total?: number;
  description?: ReactNode;
  qaType?: string;
  /** Its buttons, the black one last. */
  children?: ReactNode;
}

export function PageHead({ title, total, description, qaType, children }: PageHeadProps) {
  return (
    <header data-qa={qaType}>
      <div className={titleRow}>
        {title && (
          <Text as="h1" font={PAGE_TITLE_FONT} overflow="break">
            {title}
          </Text>
        )}
        {total !== undefined && <Tag qaType="list-count">{formatNumber(total)}</Tag>}
        <div className={buttons}>{children}</div>
      </div>
      {description && (
        <Text color="neutralFaded" css={{ marginBlockStart: '50' }}>
          {description}
        </Text>
      )}
    </header>
  );
}

/** A button of a page's head. On a phone its icon stands for the words. */
export const HeadButton = (props: ButtonProps) => (
  <Button icon={PlusIcon} iconPosition="left" isLabelHidden={useIsMobile()} {...props} />
);
