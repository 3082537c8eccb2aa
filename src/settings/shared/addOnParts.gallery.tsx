/*
 * Shows examples of the add-on parts with fixed content: the introduction with a button, and the
 * badges side by side.
 */
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { AddOnActiveBadge, AddOnIntroduction } from './addOnParts.tsx';

/**
 * Has "disabled" in it too, for which `AddOnActiveBadge` draws nothing: five statuses give four
 * badges.
 */
const STATUSES = ['enabled', 'paused', 'pending', 'attention', 'disabled'] as const;

export default {
  'While it is off': () => (
    <AddOnIntroduction
      title="Connect your accounts"
      benefits={['Each day’s sales arrive there by themselves.', 'Nobody types a figure twice.']}
    >
      <Button>Connect</Button>
    </AddOnIntroduction>
  ),
  Badges: () => (
    <Flex gap="100">
      {STATUSES.map((status) => (
        <AddOnActiveBadge key={status} status={status} />
      ))}
    </Flex>
  ),
};
