// Chips that narrow the search of Connect.
import { getChannelIcon } from '#src/communication/team-chat/channelIcons.ts';
import { TEAM_CHANNEL_TYPE } from '#src/communication/wire.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Chip } from '#src/design-system/chips/Chip.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { ConnectChannelFilter } from './ConnectSearchContext.tsx';
import type { ConnectSearchProviderDefinition } from './ConnectSearchProviderDefinition.ts';

/**
 * The chips need no more than this of a provider, so they can be drawn without running its search.
 */
type Named = Pick<ConnectSearchProviderDefinition, 'id' | 'label'>;

/** Direct messages between two colleagues have no icon. */
const iconOf = (type: string) => (type === TEAM_CHANNEL_TYPE.MESSAGING_DM ? undefined : getChannelIcon(type));

/**
 * Scrolls sideways with its scrollbar hidden. Without flexShrink: 0 the buttons would be squeezed
 * before the row overflowed.
 */
const row = css({
  display: 'flex',
  gap: '75',
  overflowX: 'auto',
  scrollbarWidth: 'none',
  '& > *': { flexShrink: 0 },
});

/**
 * The chips keep no state: the caller has to clear the filter when this is called, or the chip
 * stays.
 */
interface DismissibleProps {
  onDismiss: () => void;
}

/** Shows that only one channel is searched. */
export const ConnectChannelFilterChip = ({
  channelFilter: { name, type },
  onDismiss,
}: DismissibleProps & { channelFilter: ConnectChannelFilter }) => (
  <Chip.Dismiss size="s" onDismiss={onDismiss}>
    <Chip icon={iconOf(type)} iconPosition="left">
      {name}
    </Chip>
  </Chip.Dismiss>
);

/** Shows that only one kind of thing is searched. */
export function ConnectSearchFilterChip({
  providers,
  activeFilter,
  onDismiss,
}: DismissibleProps & { providers: readonly Named[]; activeFilter: string }) {
  // An id that matches none of the providers leaves this undefined, and then no chip is drawn.
  const active = providers.find(({ id }) => id === activeFilter);
  return (
    active && (
      <Chip.Dismiss size="s" onDismiss={onDismiss}>
        <Chip>{active.label()}</Chip>
      </Chip.Dismiss>
    )
  );
}

/**
 * Offers a button for each provider it is given, in the same order. With an empty list the row is
 * still there, but has no buttons.
 */
export const ConnectSearchFilterChips = ({
  providers,
  onFilterSelect,
}: {
  /**
   * The label is a function and is called while drawing, so the text is looked up at that moment.
   */
  providers: readonly Named[];
  /**
   * Gets the provider's id, the same value that ConnectSearchFilterChip looks for as its
   * activeFilter.
   */
  onFilterSelect: (providerId: string) => void;
}) => (
  <div className={row}>
    {providers.map(({ id, label }) => (
      <Button key={id} variant="secondary" size="s" onAction={() => onFilterSelect(id)}>
        {label()}
      </Button>
    ))}
  </div>
);
