/*
 * Connects PermissionsEditor to the permissions field of the form around it, and holds what the
 * form doesn't need: the search text, the selected area and whether a phone shows the list or an
 * area. Opening an area clears the search, and an effect then brings the top of the field back
 * into view if needed. On a phone with an open area, the way back replaces the search field.
 */
import { useEffect, useRef, useState } from 'react';
import { SearchField } from '#src/design-system/fields/SearchField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { WayBack } from '#src/shared-ui/page/PageFrame.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { __ } from '#src/team/texts.ts';
import { PERMISSION_CONFIGURATION } from './permissionConfiguration.ts';
import type { PermissionRoleEditorState } from './permissionEditorState.ts';
import { PermissionsEditor } from './PermissionsEditor.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

/**
 * Typed with the permissions alone, so the field doesn't depend on the other values of the form it
 * is placed in.
 */
const Fields = FormBinding.of<{ permissions: PermissionRoleEditorState }>();

const column = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '300',
  // Keeps it clear of the sticky header.
  scrollMarginBlockStart: '[80px]',
});
const HEAD_END = 110;
const wayBack = css({ display: 'flex' });

/** The permissions of the enclosing form's role. */
export function RolePermissionsField() {
  const { value, setValue } = Fields.useFormField('permissions');
  const isMobile = useIsMobile();
  const [search, setSearch] = useState('');
  const [areaId, setAreaId] = useState(PERMISSION_CONFIGURATION[0]!.id);
  const [isAreaOpen, setAreaOpen] = useState(false);

  const field = useRef<HTMLDivElement>(null);
  // Joins both parts of the position into one string, so the effect has a single value to compare.
  // Going back to the list on a phone changes it as well.
  const place = `${isAreaOpen} ${areaId}`;
  // Starts out equal to place, so the first run of the effect never scrolls.
  const seenPlace = useRef(place);
  // Each area begins at its top, also after a long one.
  useEffect(() => {
    // A top edge at 300 pixels stays where it is, while one at -500 is scrolled back, so the page
    // doesn't jump when the start is already visible.
    const isScrolledAway = field.current!.getBoundingClientRect().top < HEAD_END;
    if (place !== seenPlace.current && isScrolledAway) field.current!.scrollIntoView({ block: 'start' });
    seenPlace.current = place;
  }, [place]);

  // The search has to be cleared here, because the editor shows results instead of the area as
  // long as there is search text.
  function openArea(id: string) {
    setSearch('');
    setAreaId(id);
    setAreaOpen(true);
  }
  return (
    <div ref={field} className={column}>
      {isMobile && isAreaOpen ? (
        <div className={wayBack}>
          <WayBack onAction={() => setAreaOpen(false)}>{__('All areas')}</WayBack>
        </div>
      ) : (
        <SearchField
          placeholder={__('Search permissions')}
          value={search}
          onChange={({ target }) => setSearch(target.value)}
          onClear={() => setSearch('')}
          // Enter must not submit the form, since the results already appear while typing.
          onKeyDown={(event) => event.key === 'Enter' && event.preventDefault()}
        />
      )}
      {value && (
        <PermissionsEditor
          value={value}
          onChange={setValue}
          searchValue={search}
          selectedAreaId={areaId}
          onSelectArea={openArea}
          mobileView={isAreaOpen ? 'content' : 'sidebar'}
        />
      )}
    </div>
  );
}
