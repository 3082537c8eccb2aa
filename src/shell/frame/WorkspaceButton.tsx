import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';

/** Shows the name of the current business. */
export const WorkspaceButton = (props: ButtonProps) => (
  <Button variant="tertiary" isCompact hasEllipsis icon={ChevronDownIcon} iconPosition="right" {...props}>
    {useSelector(providerSelectors.getProviderName)}
  </Button>
);
