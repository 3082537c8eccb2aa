/*
 * Offers cropping and deleting for one portfolio picture in a dropdown. It changes nothing itself
 * but hands the picture's id to the callbacks.
 */
import { __ } from '#src/accounts/texts.ts';
import { CropIcon } from '#src/design-icons/CropIcon.tsx';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ActionListDropdown } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';

interface PortfolioImageMenuProps {
  id: string;
  /**
   * Serves as the popover's header and as part of the button's label, so that the menus of several
   * pictures can be told apart.
   */
  name: string;
  onDelete: (id: string) => void;
  onCrop: (id: string) => void;
}

export const PortfolioImageMenu = ({ id, name, onDelete, onCrop }: PortfolioImageMenuProps) => (
  <ActionListDropdown
    popoverHeader={name}
    actions={[
      { key: 'crop_image', label: __('Crop'), icon: CropIcon, onAction: () => onCrop(id) },
      {
        key: 'delete_image',
        label: __('Delete'),
        icon: TrashIcon,
        isDestructive: true,
        // Runs at once, so any question before deleting is up to the caller.
        onAction: () => onDelete(id),
      },
    ]}
    triggerComponent={(ref, props) => (
      <Button ref={ref} {...props} variant="secondary" icon={DotsThreeIcon} isLabelHidden>
        {__('Actions for %{name}', { name })}
      </Button>
    )}
  />
);
