import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { Menu } from '#src/design-system/menu/Menu.tsx';

interface LocationChoiceProps {
  locations: readonly { id: string; name: string }[];
  describe?: (locationId: string) => string | undefined;
  onChoose: (locationId: string) => void;
}

export const LocationChoice = ({ locations, describe, onChoose }: LocationChoiceProps) => (
  <Menu>
    {locations.map(({ id, name }) => (
      <Menu.Item
        key={id}
        size="l"
        isNavigable
        prefixIcon={StorefrontIcon}
        label={name}
        description={describe?.(id)}
        onAction={() => onChoose(id)}
      />
    ))}
  </Menu>
);
