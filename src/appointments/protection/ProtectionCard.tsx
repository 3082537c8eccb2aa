/*
 * Provides the common look of payment policies: a card with icon, title, details and a menu, plus
 * the text line, failure notice and loading placeholder used around it. Callers take ready-made
 * action descriptions from here, add a handler to each and pass them to the card, which drops the
 * ones that don't apply and runs the handler of the chosen one. The components keep no state of
 * their own.
 */
import type { ReactNode } from 'react';
import { __ } from '#src/appointments/texts.ts';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { PaymentMethodIcon } from '#src/payment-processing/shared/PaymentMethodIcon.tsx';

/**
 * The type parameter keeps each key as a literal type. The title is a function so that the text is
 * looked up when the menu is drawn, not when the module loads.
 */
const action = <Key extends string>(
  key: Key,
  qaType: string,
  title: () => string,
  isDestructive = false,
) => ({ key, qaType, title, isDestructive });

/**
 * The two refund actions share the key 'Refund', so a card may offer just one of them. With both,
 * the menu would have a duplicate key and the first handler would run for either entry.
 */
export const PROTECTION_CARD_ACTIONS = {
  SHOW_POLICY: action('ShowPolicy', 'show-policy-option', () => __('Show policy')),
  COLLECT_DEPOSIT: action('CollectDeposit', 'collect-deposit-option', () => __('Collect deposit now')),
  SEND_REMINDER: action('SendReminder', 'send-reminder-option', () => __('Send reminder')),
  REFUND_DEPOSIT: action('Refund', 'refund-option', () => __('Refund deposit'), true),
  REFUND_PREPAYMENT: action('Refund', 'refund-option', () => __('Refund prepayment'), true),
  REMOVE_POLICY: action('RemovePolicy', 'remove-policy-option', () => __('Remove policy'), true),
  EDIT_POLICY: action('EditPolicy', 'edit-policy-option', () => __('Edit policy')),
};

/**
 * The constants above have no handler, so a caller spreads one and adds onAction.
 */
type ProtectionCardAction = ReturnType<typeof action> & { onAction: () => unknown };

const card = css({
  display: 'flex',
  alignItems: 'flex-start',
  gap: '150',
  paddingBlock: '150',
  paddingInline: '200',
  borderWidth: '100',
  borderStyle: 'solid',
  borderColor: 'border.neutralFaded',
  borderRadius: 'l',
});
/**
 * Without the zero minimum width, a flex child won't shrink below its content, and a long text
 * could push the menu button out of the card.
 */
const words = css({ flex: 1, minWidth: '0', display: 'grid', gap: '25' });
const column = css({ display: 'grid', gap: '150' });

interface ProtectionCardProps {
  icon: ReactNode;
  title: string;
  description?: string;
  /** Shown below the description, such as when the client confirmed or when it will be canceled automatically. */
  children?: ReactNode;
  /**
   * Entries may be false so that callers can write a condition in front of an action. The menu
   * keeps the order of the array.
   */
  actions?: readonly (ProtectionCardAction | false)[];
  suffix?: ReactNode;
}

export function ProtectionCard({
  icon,
  title,
  description,
  children,
  actions = [],
  suffix,
}: ProtectionCardProps) {
  // If nothing is left after the filter, the menu button isn't drawn at all, so there is no empty
  // menu to open.
  const offered = actions.filter((one) => one !== false);
  // The dropdown reports just the key of the chosen entry, and the handler is then looked up among
  // the offered actions. This is why keys have to be unique within a card.
  return (
    <div className={card} data-qa="protection-card">
      {icon}
      <div className={words}>
        <Text font="body-s-semibold">{title}</Text>
        {description && <ProtectionLine>{description}</ProtectionLine>}
        {children}
      </div>
      {suffix}
      {offered.length > 0 && (
        <Dropdown
          placement="bottom end"
          popoverHeader={title}
          onAction={(chosen) => offered.find(({ key }) => key === chosen)?.onAction()}
          triggerComponent={(ref, props) => (
            <Button
              ref={ref}
              {...props}
              variant="tertiary"
              icon={DotsThreeIcon}
              isLabelHidden
              css={{ marginInlineEnd: '-100' }}
            >
              {__('Policy options')}
            </Button>
          )}
        >
          {offered.map(({ key, qaType, title: titleOf, isDestructive }) => (
            <Dropdown.Item
              key={key}
              qaType={qaType}
              textValue={titleOf()}
              color={isDestructive ? 'danger' : undefined}
            >
              <DropdownItems.Inline title={titleOf()} />
            </Dropdown.Item>
          ))}
        </Dropdown>
      )}
    </div>
  );
}

/**
 * The color sets the weight as well: neutral lines are regular, positive and warning lines are
 * medium so that they stand out.
 */
export const ProtectionLine = ({
  color = 'neutralFaded',
  children,
}: {
  color?: 'neutralFaded' | 'positive' | 'warning';
  children: ReactNode;
}) => (
  <Text font={color === 'neutralFaded' ? 'body-xs-regular' : 'body-xs-medium'} color={color} overflow="break">
    {children}
  </Text>
);

/**
 * The card for a deposit that will be taken at the counter. It draws no lines about a request or a
 * deadline, as the client isn't asked to confirm remotely.
 */
export const InStoreDepositCard = ({
  description,
  onEdit,
  onRemove,
}: {
  description: string;
  onEdit: () => unknown;
  onRemove: () => unknown;
}) => (
  <ProtectionCard
    icon={<PaymentMethodIcon iconSize="m" />}
    title={__('Collect deposit now')}
    description={description}
    actions={[
      { ...PROTECTION_CARD_ACTIONS.EDIT_POLICY, onAction: onEdit },
      { ...PROTECTION_CARD_ACTIONS.REMOVE_POLICY, onAction: onRemove },
    ]}
  />
);

/** Says which part couldn't be loaded, so that it doesn't look as if there were none. */
export const ProtectionFailure = ({ text, onRetry }: { text: string; onRetry: () => unknown }) => (
  <Callout
    variant="warning"
    description={text}
    suffix={
      <Button variant="secondary" size="s" onAction={() => onRetry()}>
        {__('Retry')}
      </Button>
    }
  />
);

/**
 * Has no Section or title around it, so it can be returned in place of a whole section while its
 * data loads.
 */
export const ProtectionSectionSkeleton = () => (
  <div className={column}>
    <Skeleton height={24} />
    <Skeleton height={44} />
  </div>
);
