/*
 * Draws the cards on which automated messages are listed: one for a message type, and one that
 * offers to make a new message. The type passed in decides everything on its card: its id finds
 * the wording and the address to open, its status sets the badge, and its channel settings decide
 * which icons are struck through. Nothing is kept in state here, so a card changes only when it is
 * given a changed type. The grid for these cards is exported too, so that whoever lists them lays
 * them out alike.
 */
import { __ } from '#src/communication/texts.ts';
import { NOTIFICATION_STATUS } from '#src/communication/wire.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { SelectableCard } from '#src/design-system/card/SelectableCard.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { automatedMessageOverviewPath } from '#src/marketing/paths.ts';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import type { AutomatedMessageType } from './ClientNotificationTypesV3.ts';
import { isPossibleToEnable } from './notificationTypeSelectors.ts';
import { CHANNELS, isChannelEnabled, MESSAGE_TYPES, toUrlKey } from './messageTypes.ts';
import { StatusBadge } from './StatusBadge.tsx';
import { actionsOf, enable } from './typeActions.ts';

/**
 * The inner min() lets a column shrink in a narrow container: at 200px wide the smallest column is
 * 200px rather than 238px, so the single column fits instead of overflowing.
 */
export const cardGrid = css({
  display: 'grid',
  gridTemplateColumns: '[repeat(auto-fill, minmax(min(238px, 100%), 1fr))]',
  gap: '300',
  tablet: { gridAutoRows: '[minmax(200px, auto)]' },
  // A card is as high as its row.
  '& > *, & > * > *': { height: 'fullHeight' },
});
const card = css({
  display: 'flex',
  flexDirection: 'column',
  gap: '100',
  height: 'fullHeight',
  padding: '250',
});
const line = css({ display: 'flex', alignItems: 'center', justifyContent: 'space-between', gap: '100' });
/**
 * The auto margin takes up the free height and pushes this row to the bottom, so the icons line up
 * across cards whose descriptions differ in length. The minimum height holds the row open when
 * there is no Enable button.
 */
const foot = css({ marginBlockStart: 'auto', minHeight: '400' });
const icons = css({ display: 'flex', gap: '100', color: 'foreground.neutralFaded' });
// A stroke through the icon.
const off = css({
  position: 'relative',
  color: 'foreground.disabled',
  '&::after': {
    content: '""',
    position: 'absolute',
    insetInline: '[10%]',
    insetBlockStart: '[45%]',
    borderBlockStart: '[2px solid currentColor]',
    rotate: '[-45deg]',
  },
});
const blank = css({
  display: 'grid',
  placeContent: 'center',
  justifyItems: 'center',
  gap: '150',
  height: 'fullHeight',
  minHeight: '[120px]',
  color: 'foreground.accent',
});

export function AutomatedMessageCard({ type }: { type: AutomatedMessageType }) {
  // Each type id needs an entry in MESSAGE_TYPES, since name() is called on it without a check.
  const words = MESSAGE_TYPES[type.id];
  const name = words.name();
  return (
    <SelectableCard
      aria-label={name}
      qaType={`media-control-card-${toUrlKey(type.id)}`}
      onAction={() => navigateTo(automatedMessageOverviewPath(toUrlKey(type.id)))}
    >
      <div className={card}>
        <div className={line}>
          <StatusBadge isEnabled={type.status === NOTIFICATION_STATUS.ENABLED} />
          <ActionsMenu label={name} actions={actionsOf(type)} />
        </div>
        <Text font="body-m-semibold">{name}</Text>
        <Text font="body-s-regular" color="neutralFaded">
          {words.description(type)}
        </Text>
        <div className={`${line} ${foot}`}>
          <div className={icons}>
            {Object.values(CHANNELS).map((channel) => {
              // The label also serves as the React key, so two channels must not share one.
              const { icon: ChannelIcon, label } = channel;
              // The stroke is only visual, so a channel that is off also says so in the hidden
              // text.
              const isOn = isChannelEnabled(type, channel);
              return (
                <span key={label()} className={isOn ? undefined : off}>
                  <ChannelIcon size="m" />
                  <VisuallyHidden>
                    {isOn ? label() : __('%{channel}: off', { channel: label() })}
                  </VisuallyHidden>
                </span>
              );
            })}
          </div>
          {isPossibleToEnable(type) && (
            <Button variant="secondary" size="s" qaType="enable-button" onAction={() => enable(type.id)}>
              {__('Enable')}
            </Button>
          )}
        </div>
      </div>
    </SelectableCard>
  );
}

/**
 * Takes its action from the caller, because which type gets configured depends on the section in
 * which the card stands.
 */
export const CreateNewCard = ({ onAction }: { onAction: () => unknown }) => (
  <SelectableCard aria-label={__('Create new')} qaType="create-new-card" onAction={onAction}>
    <div className={blank}>
      <PlusIcon size="xl" />
      <Text font="body-s-semibold" color="accent">
        {__('Create new')}
      </Text>
    </div>
  </SelectableCard>
);
