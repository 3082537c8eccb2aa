/*
 * Draws the list item of a tab and a pair of chevron buttons, and loads the stylesheet of the
 * rail. The item takes its variant from TabRailContext. The buttons keep no state: the caller
 * decides what each does and when it is disabled.
 */
import './tabRail.css';
import { use } from 'react';
import { ChevronLeftIcon } from '#src/design-icons/ChevronLeftIcon.tsx';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { __ } from '#src/design-system/texts.ts';
import { TabRailContext } from './TabRailContext.ts';

function Item(props: HtmlProps<'li'>) {
  const { variant } = use(TabRailContext);
  return <li {...getHtmlProps(props, 's-tab__item', `--variant-${variant}`)} />;
}

interface ChevronControlsProps {
  /**
   * "Previous" means towards the first tab, not towards the left. TabRailScrollControls works out
   * the sign for the text direction before it scrolls.
   */
  prevAction: () => Promise<void>;
  nextAction: () => Promise<void>;
  isPrevDisabled: boolean;
  isNextDisabled: boolean;
}

// Arrow keys reach every tab, so the chevrons aren't tab stops.
const CHEVRON = { variant: 'tertiary', isCompact: true, isLabelHidden: true, tabIndex: -1 } as const;

const ChevronControls = ({
  prevAction,
  nextAction,
  isPrevDisabled,
  isNextDisabled,
}: ChevronControlsProps) => (
  <div className="s-tab__chevron-group">
    <Button {...CHEVRON} icon={ChevronLeftIcon} onAction={prevAction} isDisabled={isPrevDisabled}>
      {__('Previous tabs')}
    </Button>
    <Button {...CHEVRON} icon={ChevronRightIcon} onAction={nextAction} isDisabled={isNextDisabled}>
      {__('Next tabs')}
    </Button>
  </div>
);

/** The looks of tabs, without their behaviour. */
export const TabStructure = { Item, ChevronControls };
