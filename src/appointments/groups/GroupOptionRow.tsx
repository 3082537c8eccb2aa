/*
 * Draws one tappable list row, an icon avatar followed by a title, and passes the action and the
 * `qaType` through to `ListItem`; it holds no state, so the caller's `onAction` decides what a
 * choice does.
 */
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';

interface GroupOptionRowProps {
  onAction: () => unknown;
  icon: DesignIconComponent;
  title: string;
  qaType: string;
}

export const GroupOptionRow = ({ onAction, icon, title, qaType }: GroupOptionRowProps) => (
  <ListItem variant="medium" onAction={onAction} qaType={qaType}>
    <ListItem.Prefix leftSection={<Avatar icon={icon} size="2xl" variant="accentBackground" />} />
    <ListItem.Content>
      <ListItem.Content.Label label={title} />
    </ListItem.Content>
  </ListItem>
);
