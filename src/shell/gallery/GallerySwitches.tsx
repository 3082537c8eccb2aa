/*
 * Keeps the gallery's settings in the query string. `GallerySwitches` writes a choice into the
 * address and reads it back from there, holding no state of its own, while `useGalleryDocument`
 * carries the theme and direction over to the root element.
 */
import { useEffect } from 'react';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { css } from '#src/design-system/foundations/css.ts';

/**
 * Each key is the name of a query parameter. The first value is what the select shows when the
 * address lacks the parameter, so it should match what the page does by default.
 */
const SWITCHES = {
  theme: ['light', 'dark', 'accent', 'auto'],
  dir: ['ltr', 'rtl'],
  lang: ['en-US', 'de-DE', 'cs-CZ', 'ar-SA', 'ach-UG'],
  width: ['', '360', '390', '768', '1024', '1440'],
};

const bar = css({ display: 'flex', gap: '200', marginBlockEnd: '400', textStyle: 'body.xs.regular' });
const field = css({ display: 'flex', gap: '50', alignItems: 'center' });

/** The address contains every switch, so that a state can be linked, photographed and tested. */
export function GallerySwitches() {
  const query = useLocationValue((location) => location.search);
  const params = new URLSearchParams(query);

  // Choosing 390 for the width changes that parameter alone and keeps the others. The address must
  // change before the reload, which would otherwise load the old language again.
  function choose(name: string, value: string) {
    const target = { keepQueryParams: true, queryParams: { [name]: value } };
    redirectTo(window.location.pathname, target);
    // Texts are loaded with the page.
    if (name === 'lang') window.location.reload();
  }

  return (
    <div className={bar}>
      {Object.entries(SWITCHES).map(([name, values]) => (
        <label key={name} className={field}>
          {name}
          <select
            value={params.get(name) ?? values[0]}
            onChange={(event) => choose(name, event.target.value)}
          >
            {values.map((value) => (
              <option key={value} value={value}>
                {value || 'all'}
              </option>
            ))}
          </select>
        </label>
      ))}
    </div>
  );
}

/** Applies the theme and direction in the address to the document while the gallery is open. */
export function useGalleryDocument() {
  // Theme and direction are read as two strings, so the effect doesn't run again when another
  // parameter changes.
  const theme = useLocationValue((location) => new URLSearchParams(location.search).get('theme'));
  const direction = useLocationValue((location) => new URLSearchParams(location.search).get('dir'));

  // The cleanup runs before the next change as well as on leaving. Going from dark to accent in a
  // light document first restores light, so `before` holds the document's own theme and not the
  // previous choice.
  useEffect(() => {
    const { dataset, dir } = document.documentElement;
    const before = { theme: dataset.theme ?? 'light', dir };
    if (theme) dataset.theme = theme;
    if (direction) document.documentElement.dir = direction;
    return () => {
      dataset.theme = before.theme;
      document.documentElement.dir = before.dir;
    };
  }, [theme, direction]);
}
