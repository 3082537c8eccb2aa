/*
 * Shows a whole legacy page in the gallery: trail, snapping header, filter pills and a card of
 * rooms inside a box that scrolls on its own. `Page` holds the filter word, which the pills and
 * the header's button set and `Rooms` applies to its list. It also collects the header's snap
 * reports and prints them below the box. The rooms come through a reader bound to the shared store
 * and are filtered after loading, so a new word needs no new request.
 */
import { useCallback, useState } from 'react';
import type { JsonApiDocument, JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import { DoorIcon } from '#src/design-icons/DoorIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { LegacyText } from '#src/shared-ui/legacy-basics/LegacyText.tsx';
import { Card } from '#src/shared-ui/legacy-card/Card.tsx';
import { Item } from '#src/shared-ui/legacy-item/Item.tsx';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { PromiseLoaderWithRetry } from '#src/shared-ui/loading/PromiseLoaderWithRetry.tsx';
import { Pill, PillText } from '#src/shared-ui/pills/Pill.tsx';
import { PillScrollWrapper } from '#src/shared-ui/pills/PillScrollWrapper.tsx';
import { ScrollableContentView } from '#src/shared-ui/scrolling/ScrollableContentView.tsx';
import { Breadcrumbs } from './Breadcrumbs.tsx';
import { SnappingHeader } from './SnappingHeader.tsx';

type Room = JsonApiResource<{ name: string }>;

// The catalog's own reader can't be imported here.
const { readRoomList } = bindApiActions(
  store,
  createApiActions(
    [[{ room: { url: 'rooms', operations: ['list'] } }, { rootUrl: settings.API_URL, adapter: 'jsonapi' }]],
    'gallery-rooms-api',
  ),
);

/**
 * The fixed height makes the box itself scroll, so the header can stick and snap without the
 * gallery around it moving.
 */
const frame = css({
  height: '[520px]',
  maxWidth: '[820px]',
  overflowY: 'auto',
  border: '[1px solid {colors.border.neutralFaded}]',
  borderRadius: 'xl',
});

/**
 * The word has to be in lower case already, because only the room's name is lowered before the
 * comparison.
 */
function Rooms({ word }: { word: string }) {
  const [rooms, setRooms] = useState<Room[]>([]);
  // The empty dependency list keeps the function the same between renders, so the loader isn't
  // handed a new one when the word changes.
  const load = useCallback(
    async () => setRooms((await readRoomList<JsonApiDocument<Room[]>>()).body.data),
    [],
  );
  // With `desk`, a room named `Desk 4` stays, since it is compared as `desk 4`. The empty word
  // matches any name, but a resource without attributes gives `undefined` and drops out.
  const shown = rooms.filter(({ attributes }) => attributes?.name.toLowerCase().includes(word));
  return (
    <Card>
      <Card.Header title="Rooms and equipment" divider />
      <PromiseLoaderWithRetry loadPromise={load}>
        {shown.map(({ id, attributes }) => (
          <Item.Row key={id} padding="16-24-16-24">
            <Item.Prefix>
              <Item.IconWrapper iconComponent={DoorIcon} color="blue-600" />
            </Item.Prefix>
            <Item.Content>
              <LegacyText type="typeface-title-15">{attributes?.name}</LegacyText>
              <LegacyText type="typeface-caption-13" color="grey-dark-400">
                Can be booked
              </LegacyText>
            </Item.Content>
          </Item.Row>
        ))}
      </PromiseLoaderWithRetry>
    </Card>
  );
}

function Page() {
  // The pill whose word equals this one is checked, so “Show all”, which empties it, also checks
  // the “All” pill.
  const [word, setWord] = useState('');
  // In the order of the reports: scrolling down past the threshold and back to the top adds
  // `true`, then `false`.
  const [snaps, setSnaps] = useState<boolean[]>([]);
  return (
    <>
      <ScrollableContentView>
        {({ containerRef, contentRef }) => (
          <div ref={containerRef} className={frame} data-qa="page">
            <div ref={contentRef}>
              <Breadcrumbs
                padding="16-se-0-se"
                breadcrumbs={[
                  { name: 'Gallery', linkTo: '/dev/gallery' },
                  { name: 'Resources', linkTo: '/dev/gallery/legacy-card' },
                ]}
              />
              <SnappingHeader
                sticky
                title="Resources"
                qaType="head"
                onHeaderSnap={(isSnapped) => setSnaps([...snaps, isSnapped])}
              >
                <Button variant="secondary" onAction={() => setWord('')}>
                  Show all
                </Button>
              </SnappingHeader>
              <Core padding="0-se-32-se">
                <PillScrollWrapper>
                  {Object.entries({ All: '', Rooms: 'room', Desks: 'desk', Panels: 'panel' }).map(
                    ([name, itsWord]) => (
                      <Pill key={name} checked={word === itsWord} onAction={() => setWord(itsWord)}>
                        <PillText>{name}</PillText>
                      </Pill>
                    ),
                  )}
                </PillScrollWrapper>
                <Rooms word={word} />
              </Core>
            </div>
          </div>
        )}
      </ScrollableContentView>
      <LegacyText as="output">Snaps: {snaps.join(', ')}</LegacyText>
    </>
  );
}

export default { 'A whole page': Page };
