/*
 * A wizard step that offers locations as selectable cards, of which one can be chosen. It keeps no
 * state: the parent passes selectedId and changes it through onSelect, and the remaining props go
 * straight to the step frame.
 */
import { SelectableCard } from '#src/design-system/card/SelectableCard.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { LocationAvatar } from '#src/shared-ui/location-avatar/LocationAvatar.tsx';
import { WizardStepFrame, type WizardStepFrameProps } from '#src/shared-ui/wizard/WizardStepFrame.tsx';

export interface LocationChoice {
  id: string;
  name: string;
  avatar?: string | null;
  description?: string;
}

/**
 * Takes only these props from the frame. The next button is left out because the step works out
 * itself when it is disabled.
 */
interface CapitalLocationStepProps extends Pick<
  WizardStepFrameProps,
  'title' | 'subtitle' | 'onBack' | 'isPending' | 'waiting'
> {
  locations: readonly LocationChoice[];
  selectedId: string | undefined;
  onSelect: (id: string) => void;
  isNextDisabled?: boolean;
}

/**
 * Next is disabled until a location is selected, while the parent forbids it, and while the step
 * is waiting. That is why waiting is taken out of the rest props and then passed on by hand: it is
 * needed in both places.
 */
export const CapitalLocationStep = ({
  locations,
  selectedId,
  onSelect,
  isNextDisabled = false,
  waiting,
  ...step
}: CapitalLocationStepProps) => (
  <WizardStepFrame
    {...step}
    waiting={waiting}
    nextButton={{ isDisabled: !selectedId || isNextDisabled || Boolean(waiting) }}
  >
    {locations.map(({ id, name, avatar, description }) => (
      <SelectableCard key={id} isSelected={id === selectedId} aria-label={name} onAction={() => onSelect(id)}>
        <Flex alignItems="center" gap="200" css={{ padding: '200' }}>
          <LocationAvatar size="l" locationUrl={avatar} locationName="" />
          <div>
            <Text font="body-s-semibold">{name}</Text>
            {description && <Text color="neutralFaded">{description}</Text>}
          </div>
        </Flex>
      </SelectableCard>
    ))}
  </WizardStepFrame>
);
