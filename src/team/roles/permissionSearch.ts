/*
 * Searches the permission configuration by name and returns the hits grouped by area. Each area's
 * tree is flattened first, so nested permissions are found as well as top-level ones. The hook
 * keeps the result until the query changes.
 */
import { useMemo } from 'react';
import { matcherOf } from '#src/core/values/foldText.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { PERMISSION_CONFIGURATION } from './permissionConfiguration.ts';
import type { Permission } from './permissionEditorState.ts';

interface FoundArea {
  areaId: string;
  areaName: string;
  areaIcon: DesignIconComponent;
  results: { permissionId: string; permissionName: string }[];
}

/**
 * Puts a parent directly before its descendants, so hits keep the order of the configuration. A
 * missing `children` ends the recursion.
 */
const flatten = (permissions: readonly Permission[]): Permission[] =>
  permissions.flatMap((permission) => [permission, ...flatten(permission.children ?? [])]);

/** The permissions whose names contain every word of the query, by area. */
export function searchPermissions(query: string): FoundArea[] {
  if (!query.trim()) return [];
  const matches = matcherOf(query);
  return PERMISSION_CONFIGURATION.flatMap(({ id, name, icon, groups }) => {
    const results = groups
      .flatMap(({ permissions }) => flatten(permissions))
      .filter((permission) => matches(permission.name))
      .map((permission) => ({ permissionId: permission.id, permissionName: permission.name }));
    // `flatMap` drops the empty array, so an area without hits disappears.
    return results.length ? { areaId: id, areaName: name, areaIcon: icon, results } : [];
  });
}

export const usePermissionSearch = (query: string) => useMemo(() => searchPermissions(query), [query]);
