import { CropIcon } from '#src/design-icons/CropIcon.tsx';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { __ } from './texts.ts';

interface PortfolioImageMenuProps {
  id: string;
  name: string;
  onDelete: (id: string) => void;
  onCrop: (id: string) => void;
}

export const PortfolioImageMenu = ({ id, name, onDelete, onCrop }: PortfolioImageMenuProps) => (
  <Dropdown
    popoverHeader={name}
    placement="bottom end"
    onAction={(key) => (key === 'crop_image' ? onCrop(id) : onDelete(id))}
    triggerComponent={(ref, props) => (
      <Button ref={ref} {...props} variant="secondary" icon={DotsThreeIcon} isLabelHidden>
        {__('Actions for %{name}', { name })}
      </Button>
    )}
  >
    <Dropdown.Item key="crop_image" textValue={__('Crop')}>
      <DropdownItems.Inline title={__('Crop')} prefixIcon={CropIcon} />
    </Dropdown.Item>
    <Dropdown.Item key="delete_image" textValue={__('Delete')} color="danger">
      <DropdownItems.Inline title={__('Delete')} prefixIcon={TrashIcon} />
    </Dropdown.Item>
  </Dropdown>
);
