import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';

export interface Permission {
  /** In upper case. */
  id: string;
  name: string;
  /** Permissions that have an effect only together with this one. */
  children?: readonly Permission[];
}

export interface PermissionGroup {
  id: string;
  /** Empty for an area without headings. */
  name: string;
  permissions: readonly Permission[];
}

export interface PermissionArea {
  id: string;
  name: string;
  icon: DesignIconComponent;
  groups: readonly PermissionGroup[];
}

export interface PermissionRoleEditorState {
  /** The ids of the areas that are switched on. */
  activeAreas: readonly string[];
  enabledPermissions: readonly string[];
}

/** Lists a permission before its children. */
const idsOf = (permissions: readonly Permission[]): string[] =>
  permissions.flatMap(({ id, children = [] }) => [id, ...idsOf(children)]);

export const permissionIdsOf = ({ groups }: PermissionArea) =>
  groups.flatMap(({ permissions }) => idsOf(permissions));

/** The editor's state with every permission in these areas switched on. */
export const createEditorState = (areas: readonly PermissionArea[]): PermissionRoleEditorState => ({
  activeAreas: areas.map(({ id }) => id),
  enabledPermissions: areas.flatMap(permissionIdsOf),
});

/** The permissions that a role grants. */
export const editorStateOf = (
  enabledPermissions: readonly string[],
  configuration: readonly PermissionArea[],
): PermissionRoleEditorState => ({
  enabledPermissions,
  activeAreas: configuration.flatMap((area) =>
    permissionIdsOf(area).some((id) => enabledPermissions.includes(id)) ? area.id : [],
  ),
});

const withoutAll = (ids: readonly string[], gone: readonly string[]) =>
  ids.filter((id) => !gone.includes(id));

export function switchArea(
  { activeAreas, enabledPermissions }: PermissionRoleEditorState,
  area: PermissionArea,
  isOn: boolean,
): PermissionRoleEditorState {
  const ids = permissionIdsOf(area);
  const [otherAreas, otherPermissions] = [
    withoutAll(activeAreas, [area.id]),
    withoutAll(enabledPermissions, ids),
  ];
  return isOn
    ? { activeAreas: [...otherAreas, area.id], enabledPermissions: [...otherPermissions, ...ids] }
    : { activeAreas: otherAreas, enabledPermissions: otherPermissions };
}

/** The path to a permission, beginning with its topmost parent; nothing if it isn't there. */
function findWay(permissions: readonly Permission[], id: string): Permission[] | undefined {
  for (const permission of permissions) {
    if (permission.id === id) return [permission];
    const below = findWay(permission.children ?? [], id);
    if (below) return [permission, ...below];
  }
  return undefined;
}

/**
 * Switching a permission off also switches off those that depend on it. Switching it on also switches on its parents
 * and its area.
 */
export function switchPermission(
  { activeAreas, enabledPermissions }: PermissionRoleEditorState,
  area: PermissionArea,
  id: string,
  isOn: boolean,
): PermissionRoleEditorState {
  const way = findWay(
    area.groups.flatMap(({ permissions }) => permissions),
    id,
  );
  if (!way) return { activeAreas, enabledPermissions };
  if (!isOn) return { activeAreas, enabledPermissions: withoutAll(enabledPermissions, idsOf(way.slice(-1))) };
  return {
    activeAreas: [...new Set([...activeAreas, area.id])],
    enabledPermissions: [...new Set([...enabledPermissions, ...way.map((permission) => permission.id)])],
  };
}

/** Whatever has been switched, the permissions that the person lacks stay as they were. */
export function keepLacked(
  before: PermissionRoleEditorState,
  after: PermissionRoleEditorState,
  area: PermissionArea,
  isHeld: (id: string) => boolean,
): PermissionRoleEditorState {
  const kept = before.enabledPermissions.filter((id) => !isHeld(id));
  const isStillOn = permissionIdsOf(area).some((id) => kept.includes(id));
  return {
    activeAreas: isStillOn ? [...new Set([...after.activeAreas, area.id])] : after.activeAreas,
    enabledPermissions: [...after.enabledPermissions.filter(isHeld), ...kept],
  };
}

/** One entry for every permission that the editor offers. */
export const toGrants = (
  { enabledPermissions }: PermissionRoleEditorState,
  configuration: readonly PermissionArea[],
) =>
  configuration
    .flatMap(permissionIdsOf)
    .map((permission) => ({ permission, granted: enabledPermissions.includes(permission) }));
