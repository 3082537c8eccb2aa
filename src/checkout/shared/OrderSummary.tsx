/*
 * Shows an amount in a row that is also the button for unfolding the lines behind it.
 * `OrderSummary` holds the open state and shares it through `FoldContext`, so `ActionRow` and
 * `CollapseButton` work wherever they stand among its children. Both call the same `toggle`, which
 * flips the state and puts the focus on the row's button. The lines are rendered before the
 * children and so unfold above the row.
 */
import { createContext, type ReactNode, type Ref, use, useId, useRef, useState } from 'react';
import { ExpandableFooterCollapseButton } from '#src/checkout/order-summary/ExpandableFooterCollapseButton.tsx';
import { PaymentSummaryRow } from '#src/checkout/order-summary/PaymentSummaryRow.tsx';
import {
  getAction,
  getBalance,
  getSections,
  totalOf,
  type SummaryAction,
  type SummaryLine,
} from '#src/checkout/order-summary/summaryLines.ts';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { ChevronUpIcon } from '#src/design-icons/ChevronUpIcon.tsx';
import { Collapsible } from '#src/design-system/collapsible/Collapsible.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';

const section = css({
  display: 'flex',
  flexDirection: 'column',
  gap: '100',
  paddingBlockEnd: '150',
  marginBlockEnd: '150',
  borderBlockEnd: '1px solid var(--color-border-neutral-faded)',
  // The button that collapses it reaches down to here.
  '&:first-child': { paddingBlockStart: '100' },
});
const trigger = css({
  display: 'flex',
  alignItems: 'center',
  gap: '50',
  width: 'fullWidth',
  minHeight: '500',
  borderRadius: 's',
  cursor: 'pointer',
  textAlign: 'start',
});

interface Fold {
  isExpanded: boolean;
  toggle: () => void;
  /**
   * Ties the row's button to the lines it controls: the same id goes to `Collapsible` and to
   * `aria-controls`.
   */
  linesId?: string;
  triggerRef?: Ref<HTMLButtonElement>;
  qaType?: string;
}

/**
 * Outside an `OrderSummary`, the parts fall back to this: closed, with a toggle that does nothing.
 */
const FoldContext = createContext<Fold>({ isExpanded: false, toggle() {} });

interface OrderSummaryProps {
  /**
   * An inner list must not be empty, because the key of its first line is also the key of its
   * section. Those first keys must differ between sections.
   */
  sections: readonly (readonly SummaryLine[])[];
  /**
   * Counts for the first render only. Later changes of this prop don't open or close the summary.
   */
  defaultExpanded?: boolean;
  qaType?: string;
  /** An `ActionRow`, and a `CollapseButton` where the summary is a footer. */
  children: ReactNode;
}

/** An amount that is always visible and unfolds to show how it is calculated. */
export function OrderSummary({
  sections,
  defaultExpanded = false,
  qaType = 'order-summary',
  children,
}: OrderSummaryProps) {
  const [isExpanded, setExpanded] = useState(defaultExpanded);
  const linesId = useId();
  // Filled by `ActionRow` through the context. It stays null without such a row, and then `toggle`
  // moves no focus.
  const triggerRef = useRef<HTMLButtonElement>(null);
  const toggle = () => {
    setExpanded(!isExpanded);
    // The collapse button disappears with the lines, so the focus moves on.
    triggerRef.current?.focus();
  };

  return (
    <FoldContext value={{ isExpanded, toggle, linesId, triggerRef, qaType }}>
      <Collapsible id={linesId} qaType={qaType} isExpanded={isExpanded}>
        {sections.map((lines) => (
          <div key={lines[0]!.key} className={section}>
            {lines.map(({ key, isStrong, label, amount, qaType: lineQaType }) => (
              <PaymentSummaryRow
                key={key}
                label={label}
                amount={amount}
                qaType={lineQaType}
                {...(isStrong && ({ font: 'body-s-semibold', color: 'neutral' } as const))}
              />
            ))}
          </div>
        ))}
      </Collapsible>
      {children}
    </FoldContext>
  );
}

interface ActionRowProps extends Pick<SummaryAction, 'label' | 'amount' | 'priceType' | 'qaType'> {
  /** Shown before the amount, such as a struck-through price. */
  prefix?: ReactNode;
}

function ActionRow({ label, amount, priceType, prefix, qaType }: ActionRowProps) {
  // `qaType` is already the name of a prop, so the summary's own one stays in `fold`. A row
  // without a `qaType` gets "order-summary-action" by default.
  const { isExpanded, toggle, linesId, triggerRef, ...fold } = use(FoldContext);
  // Used twice: in the button and in the hidden `output`, a live region that lets screen readers
  // announce a changed amount.
  const price = usePriceFormatter().formatPrice({ price: amount, priceType });
  // Points the way the lines will move: up while they are folded, down while they are open.
  const Chevron = isExpanded ? ChevronDownIcon : ChevronUpIcon;
  return (
    <>
      <button
        type="button"
        ref={triggerRef}
        className={trigger}
        aria-expanded={isExpanded}
        aria-controls={linesId}
        data-qa={qaType ?? `${fold.qaType}-action`}
        onClick={toggle}
      >
        <Text as="span" font="header-xs-semibold" overflow="ellipsis">
          {label}
        </Text>
        <Chevron size="s" color="neutralFaded" css={{ marginInlineEnd: 'auto' }} />
        {prefix}{' '}
        <Text as="span" font="header-xs-semibold" noWrap tabularDigits>
          {price}
        </Text>
      </button>
      <VisuallyHidden as="output">{`${label} ${price}`}</VisuallyHidden>
    </>
  );
}

function CollapseButton() {
  const { isExpanded, toggle, qaType } = use(FoldContext);
  return <ExpandableFooterCollapseButton isVisible={isExpanded} onAction={toggle} qaType={qaType} />;
}

// Attached here so that a caller can prepare the sections and the action, and compose the
// children, with a single import.
OrderSummary.getSections = getSections;
OrderSummary.getAction = getAction;
OrderSummary.getTotal = totalOf;
OrderSummary.getBalance = getBalance;
OrderSummary.ActionRow = ActionRow;
OrderSummary.CollapseButton = CollapseButton;
