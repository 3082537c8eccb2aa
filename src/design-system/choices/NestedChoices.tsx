import type { ReactNode } from 'react';
import { Collapsible } from '#src/design-system/collapsible/Collapsible.tsx';
import { css } from '#src/design-system/foundations/css.ts';

export interface NestedChoicesProps {
  /** The row that opens the block. */
  triggerItem: ReactNode;
  isExpanded: boolean;
  children?: ReactNode;
}

const column = css({ display: 'flex', flexDirection: 'column' });
const block = css({ display: 'flex', flexDirection: 'column', paddingBlockStart: '150' });

/** The rows of a checkbox or radio list. */
export const choiceRows = css({ display: 'flex', flexDirection: 'column', gap: '200' });

/** A row with a block that expands below it. */
export const NestedChoices = ({ triggerItem, isExpanded, children }: NestedChoicesProps) => (
  <div className={column}>
    {triggerItem}
    <Collapsible isExpanded={isExpanded} css={{ paddingInlineStart: '450' }}>
      <div className={block}>{children}</div>
    </Collapsible>
  </div>
);
