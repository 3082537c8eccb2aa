import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { useHeadFold } from '#src/shared-ui/page/HeadRow.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { ActionListDropdown, type MenuActions } from './ActionListDropdown.tsx';

interface ActionsMenuProps {
  /** The button's text; with three dots, the accessible name that says what the actions are for. */
  label?: string;
  actions: MenuActions;
  /** Shows a button with text, which may shrink to an icon in a header; without it, three dots. */
  variant?: 'primary' | 'secondary';
}

/** The actions for a row, a record or a page. */
export function ActionsMenu({ label, actions, variant }: ActionsMenuProps) {
  const isFolded = useHeadFold();
  const foldedIcon = variant === 'primary' ? PlusIcon : DotsThreeIcon;
  return (
    <ActionListDropdown
      actions={actions}
      popoverHeader={label}
      triggerComponent={(ref, props) =>
        variant ? (
          <Button
            ref={ref}
            {...props}
            variant={variant}
            icon={isFolded ? foldedIcon : ChevronDownIcon}
            iconPosition="right"
            isLabelHidden={isFolded}
          >
            {label}
          </Button>
        ) : (
          <Button ref={ref} {...props} variant="tertiary" icon={DotsThreeIcon} isLabelHidden>
            {label === undefined ? __('Actions') : __('Actions for %{name}', { name: label })}
          </Button>
        )
      }
    />
  );
}
