import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { __, n__ } from '#src/shared-ui/texts.ts';
import type { Dependent, DependentType } from '#src/shared-ui/wire.ts';

interface Words {
  title: string;
  /** What happens to it. */
  description?: string;
}

const WORDS: Record<DependentType, (dependent: Dependent) => Words> = {
  MOVING_APPOINTMENTS: ({ count, isBlocking }) => ({
    title: n__('%{count} upcoming appointment', '%{count} upcoming appointments', count),
    description: isBlocking
      ? __('Cancel them first, or add the location that they can move to.')
      : __('They keep their time and team member. Clients are told where to go.'),
  }),
  MOVING_WAITLIST_ENTRIES: ({ count }) => ({
    title: n__('%{count} client on the waitlist', '%{count} clients on the waitlist', count),
    description: __('They wait for a time at the other location.'),
  }),
};

/** What depends on the records that somebody is about to end, and what happens to it. */
export const DependentsList = ({ dependents }: { dependents: readonly Dependent[] }) => (
  <Flex direction="vertical" gap="100">
    {dependents.map((dependent) => {
      const { title, description } = WORDS[dependent.type](dependent);
      return (
        <Callout
          key={dependent.type}
          variant={dependent.isBlocking ? 'error' : 'warning'}
          title={title}
          description={[dependent.names.join(comma()), description].filter(Boolean).join('. ')}
        />
      );
    })}
  </Flex>
);
