/*
 * Edits a role's permissions as a controlled component: the state comes in as value, and each edit
 * leaves as a whole new state through onChange. On a wide screen the list of areas stands beside
 * the open area, or beside the search results once something is typed. Area switches and
 * permission rows both send their edits through change, which applies keepLacked before the parent
 * hears of them. The selected area, the search text and the phone view belong to the parent too.
 */
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { TextToHighlightContext } from '#src/design-system/text/HighlightableText.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Switch } from '#src/design-system/toggles/Switch.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { __ } from '#src/team/texts.ts';
import { useHeldPermissions } from './heldPermissions.ts';
import { PERMISSION_CONFIGURATION } from './permissionConfiguration.ts';
import {
  keepLacked,
  type PermissionArea,
  permissionIdsOf,
  type PermissionRoleEditorState,
  switchArea,
  switchPermission,
} from './permissionEditorState.ts';
import { PermissionGroupSection, PermissionRow } from './PermissionGroupSection.tsx';
import { usePermissionSearch } from './permissionSearch.ts';

/**
 * minmax(0, 1fr) lets the second column shrink below the width of its content, so long names don't
 * push the grid wider than the page.
 */
const columns = css({
  display: 'grid',
  gridTemplateColumns: '[240px minmax(0, 1fr)]',
  alignItems: 'start',
  gap: '400',
});
const list = css({
  display: 'grid',
  gap: '50',
  tablet: { position: 'sticky', insetBlockStart: '[80px]' },
});
/**
 * The span at the end sets its own faded colour, so the current entry needs the inherit rule for
 * its count to take the accent colour as well.
 */
const entry = css({
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  width: 'fullWidth',
  minHeight: '500',
  paddingInline: '150',
  borderRadius: 'm',
  textStyle: 'body.s.medium',
  textAlign: 'start',
  cursor: 'pointer',
  _hover: { background: 'background.neutralFaded' },
  '&[aria-current=true]': { background: 'background.accentFaded', color: 'foreground.accent' },
  '&[aria-current=true] > span': { color: 'inherit' },
});
/**
 * The automatic margin pushes the count to the far edge, and tabular figures keep the digits of
 * equal width from entry to entry.
 */
const end = css({
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  marginInlineStart: 'auto',
  textStyle: 'body.xs.regular',
  color: 'foreground.neutralFaded',
  fontVariantNumeric: 'tabular-nums',
});
const content = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '300' });
const found = css({ display: 'grid', gap: '50' });
const foundHead = css({ display: 'flex', alignItems: 'center', gap: '100' });

interface PermissionsEditorProps {
  value: PermissionRoleEditorState;
  onChange: (value: PermissionRoleEditorState) => void;
  searchValue: string;
  selectedAreaId: string;
  onSelectArea: (areaId: string) => void;
  /** A phone shows only one of the two. */
  mobileView?: 'sidebar' | 'content';
  isDisabled?: boolean;
}

/**
 * An unknown id falls back to the first area, so the editor has something to show. This relies on
 * the configuration holding at least one area.
 */
const areaOf = (id: string) =>
  PERMISSION_CONFIGURATION.find((area) => area.id === id) ?? PERMISSION_CONFIGURATION[0]!;

/** The permissions of a role: a list of areas beside the open one, or the results of a search in all areas. */
export function PermissionsEditor({
  value,
  onChange,
  searchValue,
  selectedAreaId,
  onSelectArea,
  mobileView = 'content',
  isDisabled,
}: PermissionsEditorProps) {
  const isMobile = useIsMobile();
  // Runs on blank input too, because a hook can't be called conditionally. The results are used
  // only while isSearching is true, and text made up of spaces doesn't count as a search.
  const results = usePermissionSearch(searchValue);
  const isSearching = searchValue.trim() !== '';
  const area = areaOf(selectedAreaId);
  const isHeld = useHeldPermissions();
  // The owner is the area that the edit belongs to. In search results it can differ from the
  // selected area, so it is passed along rather than taken from area.
  const change = (owner: PermissionArea, after: PermissionRoleEditorState) =>
    onChange(keepLacked(value, after, owner, isHeld));
  // Bundles the props that PermissionRow needs for one area, so rows in the open area and in
  // search results behave alike.
  const rowsOf = (owner: PermissionArea) => ({
    enabled: value.enabledPermissions,
    isDisabled,
    isHeld,
    onToggle: (id: string, isOn: boolean) => change(owner, switchPermission(value, owner, id, isOn)),
  });

  // An area that isn't active reads as off even if some of its permissions are still in the
  // enabled list. For an active area with five permissions, none enabled gives "Off", two give "2
  // of 5" and five give "All".
  function countIn(owner: PermissionArea) {
    const ids = permissionIdsOf(owner);
    const count = ids.filter((id) => value.enabledPermissions.includes(id)).length;
    if (!value.activeAreas.includes(owner.id) || !count) return __('Off');
    return count === ids.length ? __('All') : __('%{count} of %{total}', { count, total: ids.length });
  }

  // No entry is marked as current on a phone, where the list and the area aren't shown together,
  // or during a search, when the results come from several areas.
  const sidebar = (
    <nav className={list} aria-label={__('Areas')}>
      {PERMISSION_CONFIGURATION.map((one) => (
        <button
          key={one.id}
          type="button"
          className={entry}
          aria-current={!isMobile && !isSearching && one.id === area.id}
          onClick={() => onSelectArea(one.id)}
        >
          <one.icon size="m" />
          {one.name}
          <span className={end}>
            {countIn(one)}
            {isMobile && <ChevronRightIcon size="s" />}
          </span>
        </button>
      ))}
    </nav>
  );

  // The area switch needs just one held permission to work, while the notice appears as soon as
  // one is lacking. With one of four held, the switch works and the notice shows. With none held,
  // the switch is disabled as well.
  const open = (
    <>
      <Switch
        label={<Text font="header-xs-semibold">{area.name}</Text>}
        description={__('Enables or disables all permissions in this area')}
        switchPosition="right"
        isSelected={value.activeAreas.includes(area.id)}
        isDisabled={isDisabled || !permissionIdsOf(area).some(isHeld)}
        qaType={`permission-area-${area.id}`}
        onChange={({ target }) => change(area, switchArea(value, area, target.checked))}
      />
      {!permissionIdsOf(area).every(isHeld) && (
        <Text color="neutralFaded">{__('You can only change permissions that you have yourself.')}</Text>
      )}
      {area.groups.map((group) => (
        <PermissionGroupSection key={group.id} group={group} {...rowsOf(area)} />
      ))}
    </>
  );

  // Each match is built without children, so it appears as a single row at level 0. Its area is
  // looked up again by id, because an edit has to be applied to the area that owns the permission.
  const matches = results.length ? (
    results.map(({ areaId, areaName, areaIcon: Icon, results: permissions }) => (
      <section key={areaId} className={found} aria-label={areaName}>
        <Text as="h2" font="body-s-semibold" className={foundHead}>
          <Icon size="m" />
          {areaName}
        </Text>
        <div>
          {permissions.map(({ permissionId, permissionName }) => (
            <PermissionRow
              key={permissionId}
              permission={{ id: permissionId, name: permissionName }}
              {...rowsOf(areaOf(areaId))}
            />
          ))}
        </div>
      </section>
    ))
  ) : (
    <EmptyState
      about="notFound"
      isWhole
      header={__('No permissions found')}
      description={__('Try a different search.')}
    />
  );

  const shown = (
    <TextToHighlightContext value={searchValue}>
      <div className={content}>{isSearching ? matches : open}</div>
    </TextToHighlightContext>
  );
  // A search wins over the phone's list view: the results appear as soon as text is typed, and the
  // list returns when it is cleared.
  if (isMobile) return mobileView === 'sidebar' && !isSearching ? sidebar : shown;
  return (
    <div className={columns}>
      {sidebar}
      {shown}
    </div>
  );
}
