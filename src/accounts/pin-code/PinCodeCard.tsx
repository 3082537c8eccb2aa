/*
 * Shows a card with a dot for each digit of a hidden PIN and a menu of three actions. The card
 * receives only the length, never the PIN, and leaves the work and its failures to the callbacks
 * of its parent.
 */
import { __, n__ } from '#src/accounts/texts.ts';
import { AccountTitledCard } from '#src/accounts/user-account/accountCards.tsx';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { PIN_CARD_QA } from './pinCodeQa.ts';

interface PinCodeCardProps {
  /**
   * Sets both the number of dots and the text for screen readers: 4 draws four dots and reads "4
   * hidden digits".
   */
  pinLength: number;
  onViewPin: () => Promise<unknown>;
  onRequestPin: () => Promise<unknown>;
  onRegeneratePin: () => Promise<unknown>;
}

const dot = css({ width: '150', height: '150', borderRadius: 'rounded', background: 'background.primary' });

export function PinCodeCard({ pinLength, onViewPin, onRequestPin, onRegeneratePin }: PinCodeCardProps) {
  // The translated label is the item's key as well as its text, and the menu's `onAction` finds
  // the callback by comparing that key with the labels. The three labels must therefore differ in
  // each language: if two were equal, `find` would run the first for both. A key that matches no
  // label does nothing.
  const actions = [
    { label: __('View PIN code'), run: onViewPin },
    { label: __('Send by email'), run: onRequestPin },
    { label: __('Get a new PIN code'), run: onRegeneratePin },
  ];
  return (
    <AccountTitledCard
      title={__('PIN code')}
      subtitle={__('Use it to unlock this workspace’s shared devices.')}
    >
      <Flex alignItems="center" justifyContent="space-between" gap="200">
        <Flex gap="100">
          {Array.from({ length: pinLength }, (_, place) => (
            <span key={place} className={dot} />
          ))}
          <VisuallyHidden>{n__('%{count} hidden digit', '%{count} hidden digits', pinLength)}</VisuallyHidden>
        </Flex>
        <Dropdown
          placement="bottom end"
          popoverHeader={__('PIN code')}
          onAction={(key) => actions.find(({ label }) => label === key)?.run()}
          triggerComponent={(ref, props) => (
            <Button
              ref={ref}
              {...props}
              variant="secondary"
              icon={ChevronDownIcon}
              iconPosition="right"
              qaType={PIN_CARD_QA.ACTIONS_BUTTON}
            >
              {__('Actions')}
            </Button>
          )}
        >
          {actions.map(({ label }) => (
            <Dropdown.Item key={label} textValue={label}>
              {label}
            </Dropdown.Item>
          ))}
        </Dropdown>
      </Flex>
    </AccountTitledCard>
  );
}
