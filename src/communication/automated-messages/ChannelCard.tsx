import type { ReactNode } from 'react';
import { __ } from '#src/communication/texts.ts';
import { CheckCircleIcon } from '#src/design-icons/CheckCircleIcon.tsx';
import { ProhibitIcon } from '#src/design-icons/ProhibitIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { StatusBadge } from './StatusBadge.tsx';

interface ChannelCardProps {
  icon: DesignIconComponent;
  title: string;
  description: ReactNode;
  isEnabled: boolean;
  onChange: (isEnabled: boolean) => unknown;
}

/** One way on which a message goes out. */
export function ChannelCard({ icon: ItsIcon, title, description, isEnabled, onChange }: ChannelCardProps) {
  const isMobile = useIsMobile();
  const badge = <StatusBadge isEnabled={isEnabled} />;
  return (
    <ListItem variant="low">
      <ListItem.Prefix leftSection={<ItsIcon size="xl" color="accent" />} />
      <ListItem.Content>
        <ListItem.Content.Label label={title} />
        <ListItem.Content.Description description={description} />
        {isMobile && <div>{badge}</div>}
      </ListItem.Content>
      <ListItem.Suffix
        leftSection={!isMobile && badge}
        rightSection={
          <ActionsMenu
            label={title}
            actions={[
              !isEnabled && {
                key: 'ENABLE',
                label: __('Enable'),
                icon: CheckCircleIcon,
                onAction: () => onChange(true),
              },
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
    </ListItem>
  );
}
