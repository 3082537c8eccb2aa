/*
 * Draws the rows that make up a message, each with an icon, a title, a description, a status badge
 * and one action. The general row takes any node as its action; the channel row builds on it and
 * fills that place with a menu. Neither keeps the on or off state: a choice in the menu is
 * reported to the caller, and the row changes when isEnabled comes back changed.
 */
import type { ReactNode } from 'react';
import { __ } from '#src/communication/texts.ts';
import { CheckCircleIcon } from '#src/design-icons/CheckCircleIcon.tsx';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { EyeIcon } from '#src/design-icons/EyeIcon.tsx';
import { ProhibitIcon } from '#src/design-icons/ProhibitIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { StatusBadge } from './StatusBadge.tsx';

interface FlowCardProps {
  icon: DesignIconComponent;
  title: string;
  description: ReactNode;
  isEnabled: boolean;
  action: ReactNode;
}

/** One part of a message, with whether it is switched on. */
export function FlowCard({ icon: ItsIcon, title, description, isEnabled, action }: FlowCardProps) {
  const isMobile = useIsMobile();
  // Built once and placed in one of two spots: under the description on mobile, beside the action
  // elsewhere.
  const badge = <StatusBadge isEnabled={isEnabled} />;
  return (
    <ListItem variant="low">
      <ListItem.Prefix leftSection={<ItsIcon size="xl" color="accent" />} />
      <ListItem.Content>
        <ListItem.Content.Label label={title} />
        <ListItem.Content.Description description={description} />
        {isMobile && <div>{badge}</div>}
      </ListItem.Content>
      <ListItem.Suffix leftSection={!isMobile && badge} rightSection={action} />
    </ListItem>
  );
}

/**
 * The action is left out because the channel card makes its own menu.
 */
interface ChannelCardProps extends Omit<FlowCardProps, 'action'> {
  onChange: (isEnabled: boolean) => unknown;
  onPreview: () => unknown;
  /** Only for emails: their words are the business's own. */
  onEdit?: () => unknown;
}

/** One channel through which a message goes out. */
export function ChannelCard({ onChange, onPreview, onEdit, ...card }: ChannelCardProps) {
  // Both values stay in card as well, since the row needs them too. The menu depends on them: an
  // enabled channel with onEdit offers Edit content, Preview and Disable, while a disabled one
  // without it offers Enable and Preview.
  const { title, isEnabled } = card;
  return (
    <FlowCard
      {...card}
      action={
        <ActionsMenu
          label={title}
          actions={[
            !isEnabled && {
              key: 'ENABLE',
              label: __('Enable'),
              icon: CheckCircleIcon,
              // Passes the state that is wanted, not the current one.
              onAction: () => onChange(true),
            },
            onEdit && { key: 'EDIT_CONTENT', label: __('Edit content'), icon: EditIcon, onAction: onEdit },
            { key: 'PREVIEW', label: __('Preview'), icon: EyeIcon, onAction: onPreview },
            isEnabled && {
              key: 'DISABLE',
              label: __('Disable'),
              icon: ProhibitIcon,
              isDestructive: true,
              onAction: () => onChange(false),
            },
          ]}
        />
      }
    />
  );
}
