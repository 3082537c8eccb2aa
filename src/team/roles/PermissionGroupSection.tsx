/*
 * Renders the switches for one group of permissions, with child permissions indented under their
 * parent. PermissionGroupSection gives the group an optional heading and passes the shared row
 * props to PermissionRow, which calls itself for children. No state is kept here: the switches
 * reflect the enabled list, and a press goes back through onToggle.
 */
import { useId } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { HighlightableText } from '#src/design-system/text/HighlightableText.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Switch } from '#src/design-system/toggles/Switch.tsx';
import type { Permission, PermissionGroup } from './permissionEditorState.ts';

const section = css({ display: 'grid', gap: '50' });
const row = {
  paddingBlock: '150',
  borderBlockEnd: '1px solid var(--color-border-neutral-faded)',
} as const;
/**
 * Indexed by nesting level, so levels 0 to 2 have an indent.
 */
const INDENTS = ['0', '300', '600'] as const;

interface PermissionRowsProps {
  enabled: readonly string[];
  onToggle: (permissionId: string, isOn: boolean) => void;
  /** Whether the signed-in person has the permission, and so can give it. */
  isHeld: (permissionId: string) => boolean;
  isDisabled?: boolean;
}

interface RowProps extends PermissionRowsProps {
  permission: Permission;
  level?: number;
}

/** A permission with those that hang on it. */
export function PermissionRow({ permission, level = 0, isDisabled, ...rows }: RowProps) {
  const isOn = rows.enabled.includes(permission.id);
  // A permission the person lacks stays visible with its current setting, but its switch can't be
  // moved. Children are locked too only if this one is also off: under a fixed parent that is on,
  // a child the person holds can still be changed. A parent that is off but can be switched on
  // leaves its children usable.
  const isFixed = isDisabled || !rows.isHeld(permission.id);
  return (
    <>
      <Switch
        label={<HighlightableText>{permission.name}</HighlightableText>}
        switchPosition="right"
        isSelected={isOn}
        isDisabled={isFixed}
        qaType={`permission-${permission.id}`}
        css={{ ...row, marginInlineStart: INDENTS[level] }}
        onChange={({ target }) => rows.onToggle(permission.id, target.checked)}
      />
      {permission.children?.map((child) => (
        <PermissionRow
          key={child.id}
          permission={child}
          level={level + 1}
          isDisabled={isDisabled || (isFixed && !isOn)}
          {...rows}
        />
      ))}
    </>
  );
}

export function PermissionGroupSection({
  group: { name, permissions },
  ...rows
}: PermissionRowsProps & { group: PermissionGroup }) {
  // Called even if the group has no name, since hooks must run on each render. Without a name
  // there is no heading, so aria-labelledby is left out rather than pointing at a missing element.
  const headingId = useId();
  return (
    <section className={section} aria-labelledby={name ? headingId : undefined}>
      {name && (
        <Text as="h2" id={headingId} font="body-s-semibold">
          {name}
        </Text>
      )}
      <div>
        {permissions.map((permission) => (
          <PermissionRow key={permission.id} permission={permission} {...rows} />
        ))}
      </div>
    </section>
  );
}
