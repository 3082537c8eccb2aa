/*
 * Shows the states of one component, chosen by the route, beside a list of all components. The
 * query string decides the rest: `state` picks a single state, `width` puts the states in a frame,
 * and `bare` leaves out everything around them. The frame loads this same page again with `bare`
 * added, so the theme and direction in the address apply inside it too.
 */
import { Suspense, use, useMemo } from 'react';
import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { useLocationValue, useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { SignedInProviders } from '#src/shell/start/SignedInProviders.tsx';
import { galleryEntries, type GalleryEntry } from './entries.ts';
import { GallerySwitches, useGalleryDocument } from './GallerySwitches.tsx';

const page = css({ display: 'grid', gridTemplateColumns: '[200px minmax(0, 1fr)]', minHeight: '[100dvh]' });
const sidebar = css({
  padding: '200',
  borderInlineEnd: '1px solid var(--color-border-neutral-faded)',
  background: 'background.pageFaded',
});
const room = css({
  textStyle: 'body.xs.regular',
  color: 'foreground.neutralFaded',
  margin: '[16px 8px 4px]',
});
const entryLink = css({
  display: 'block',
  padding: '[4px 8px]',
  borderRadius: 's',
  textStyle: 'body.xs.medium',
  textDecoration: 'none',
  color: 'foreground.neutral',
  _hover: { background: 'background.neutralFaded' },
  '&[aria-current]': { background: 'background.accentFaded', color: 'foreground.accent' },
});
const content = css({ padding: '300', minWidth: '0', background: 'background.page' });
const stateTitle = css({
  textStyle: 'body.xs.medium',
  color: 'foreground.neutralFaded',
  margin: '[0 0 12px]',
});
const stateBox = css({ marginBlockEnd: '500' });

/** Every component in every state. `bare` shows only the states, for a screenshot or a frame. */
export default function GalleryPage() {
  useGalleryDocument();
  const { component } = useRouteParams();
  const query = useLocationValue((location) => location.search);
  const params = new URLSearchParams(query);
  const entry = galleryEntries.find(({ name }) => name === component);
  // Only the presence of `bare` counts, so even `bare=0` turns it on.
  const isBare = params.has('bare');
  const width = isBare ? null : params.get('width');

  // The key mounts the states afresh for another component, so nothing typed or opened in one
  // carries over.
  const shown = entry && (
    <SignedInProviders>
      <GalleryStates key={entry.name} entry={entry} only={params.get('state')} />
    </SignedInProviders>
  );
  // The framed page still has `width` in its address. Returning here stops it from framing itself:
  // `?width=390` draws a frame with `?width=390&bare=1`, which draws just the states.
  if (isBare) return <main className={content}>{shown}</main>;

  return (
    <div className={page}>
      <GalleryList current={component} />
      <main className={content}>
        <GallerySwitches />
        {width && entry ? <GalleryFrame title={entry.name} width={width} /> : shown}
        {!entry && <p>Choose a part on the left.</p>}
      </main>
    </div>
  );
}

/**
 * A room's title is printed when the entry before belongs to another room, so entries of one room
 * must be neighbours or the title repeats. The first entry has none before it and gets a title.
 */
function GalleryList({ current }: { current: string | undefined }) {
  return (
    <nav className={sidebar} aria-label="Parts">
      {galleryEntries.map(({ name, room: itsRoom }, index) => {
        // The switches stay as they are, but `state` is emptied because its name belongs to the
        // component being left; `StateList` takes an empty name as no filter.
        const address = buildAppUrl(`/dev/gallery/${name}`, {
          keepQueryParams: true,
          queryParams: { state: '' },
        });
        return (
          <div key={`${itsRoom}/${name}`}>
            {galleryEntries[index - 1]?.room !== itsRoom && <p className={room}>{itsRoom}</p>}
            <a
              className={entryLink}
              href={address}
              aria-current={name === current ? 'page' : undefined}
              onClick={(event) => {
                // With Command or Control held, the browser handles the link itself, for example
                // by opening a tab.
                if (event.metaKey || event.ctrlKey) return;
                event.preventDefault();
                navigateTo(address);
              }}
            >
              {name}
            </a>
          </div>
        );
      })}
    </nav>
  );
}

// Only a frame has its own width for media queries.
function GalleryFrame({ title, width }: { title: string; width: string }) {
  const style = {
    width: `${Number(width)}px`,
    height: '80dvh',
    border: '1px solid var(--color-border-neutral)',
  };
  const address = buildAppUrl(window.location.pathname, {
    keepQueryParams: true,
    queryParams: { bare: '1' },
  });
  return <iframe title={title} src={address} style={style} />;
}

function GalleryStates({ entry, only }: { entry: GalleryEntry; only: string | null }) {
  // `use` needs the same promise on every render, or it would suspend again each time. The promise
  // is kept here, above the `Suspense` boundary, because a component that suspends on its first
  // render loses its memoised values.
  const states = useMemo(() => entry.load(), [entry]);
  return (
    <Suspense>
      <StateList states={states} only={only} />
    </Suspense>
  );
}

/**
 * Suspends until the states are loaded. A name that no state has gives an empty list; a single
 * state is shown without its title but keeps its `aria-label`.
 */
function StateList({ states, only }: { states: ReturnType<GalleryEntry['load']>; only: string | null }) {
  return Object.entries(use(states))
    .filter(([name]) => !only || name === only)
    .map(([name, State]) => (
      <section key={name} className={stateBox} aria-label={name}>
        {!only && <h2 className={stateTitle}>{name}</h2>}
        <State />
      </section>
    ));
}
