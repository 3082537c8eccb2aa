/*
 * Draws the dropdown of offered workspaces with the active one selected. Each item is a link to
 * its workspace's path, so switching happens by navigation and needs no action handler.
 */
import { useOfferedWorkspaces } from '#src/accounts/access/useOfferedWorkspaces.ts';
import { workspacePath } from '#src/accounts/session/switchWorkspace.ts';
import { useActiveWorkspace } from '#src/core/session/currentWorkspace.ts';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { __ } from '#src/shell/texts.ts';
import { WorkspaceButton } from './WorkspaceButton.tsx';
import { useOpenAtOnce } from './MenuOnDemand.tsx';

/** A menu for switching to the person's other businesses. */
export default function WorkspaceMenu() {
  const workspaces = useOfferedWorkspaces();
  // `selectedKeys` is compared with the items' keys, so `activeProvider` and the workspace `id`
  // have to be the same identifier. The default keeps the list one string long when no provider is
  // active.
  const { activeProvider = '' } = useActiveWorkspace();
  return (
    <Dropdown
      wrapperRef={useOpenAtOnce()}
      minWidth={240}
      selectionMode="single"
      selectedKeys={[activeProvider]}
      triggerComponent={(ref, props) => <WorkspaceButton ref={ref} {...props} />}
    >
      <Dropdown.List title={__('Your workspaces')}>
        {workspaces.map(({ id, name }) => (
          <Dropdown.Item key={id} textValue={name} linkTo={workspacePath(id)}>
            <DropdownItems.Inline title={name} />
          </Dropdown.Item>
        ))}
      </Dropdown.List>
    </Dropdown>
  );
}
