/*
 * Shows a dropdown of actions behind either a worded button or three dots. Entries that are false
 * or undefined are dropped first, so callers can write conditions inside the list. The label of an
 * action serves as its key, and a choice is led back to its handler by that label.
 */
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { __ } from '#src/catalog/shared/menuTexts.ts';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';

export interface MenuAction {
  /**
   * Must be unique within a menu: of two equal labels, the first one's handler would run for both.
   */
  label: string;
  onAction: () => unknown;
  isDestructive?: boolean;
}

interface ActionsMenuProps {
  label: string;
  actions: readonly (MenuAction | false | undefined)[];
  /** A button with words; without one, three dots. */
  variant?: 'primary' | 'secondary';
  /** In a page's head, where on a phone an icon stands for the words. */
  isInHead?: boolean;
}

export function ActionsMenu({ label, actions, variant, isInHead = false }: ActionsMenuProps) {
  // The hook stands first so that it runs on every render; after `isInHead &&` it would be skipped
  // at times, which breaks React's rule on hook order.
  const isBrief = useIsMobile() && isInHead;
  const phoneIcon = variant === 'primary' ? PlusIcon : DotsThreeIcon;
  const offered = actions.flatMap((action) => action || []);
  return (
    <Dropdown
      placement="bottom end"
      popoverHeader={label}
      onAction={(key) => void offered.find((action) => action.label === key)?.onAction()}
      triggerComponent={(ref, props) =>
        variant ? (
          <Button
            ref={ref}
            {...props}
            variant={variant}
            icon={isBrief ? phoneIcon : ChevronDownIcon}
            iconPosition="right"
            isLabelHidden={isBrief}
          >
            {label}
          </Button>
        ) : (
          <Button ref={ref} {...props} variant="tertiary" icon={DotsThreeIcon} isLabelHidden>
            {__('Actions for %{name}', { name: label })}
          </Button>
        )
      }
    >
      {offered.map((action) => (
        <Dropdown.Item
          key={action.label}
          textValue={action.label}
          color={action.isDestructive ? 'danger' : undefined}
        >
          {action.label}
        </Dropdown.Item>
      ))}
    </Dropdown>
  );
}
