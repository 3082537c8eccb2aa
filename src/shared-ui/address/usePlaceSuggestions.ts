/*
 * Loads the maps and the search code on mount, then keeps the suggestions for the typed text in
 * state. Typing goes through `getSuggestions`, which waits for a pause before `ask` sends the
 * newest text. The answer replaces the list, and an empty answer records the text as unknown.
 * Choosing an entry sends it to be geocoded, and the resulting address reaches `onDataSelect`.
 */
import { useEffect, useRef, useState } from 'react';
import { googleMapsLoader } from '#src/core/browser/googleMapsLoader.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { settings } from '#src/core/startup/settings.ts';
import type { createPlaceSearch, PlaceAnswer, PlaceSuggestion } from './placeSearch.ts';

/**
 * In milliseconds, counted from the latest change of the text.
 */
const PAUSE = 300;

export interface PlaceOptions {
  countryCode?: string;
  googleMapsApiKey?: string;
  searchTypes?: readonly string[];
  /** Receives the chosen address in its parts. */
  onDataSelect?: (...answer: PlaceAnswer) => void;
}

interface PlaceEntry {
  value: PlaceSuggestion;
  display: string;
}

export function usePlaceSuggestions({
  countryCode,
  googleMapsApiKey = settings.GMAPS_API_KEY ?? '',
  searchTypes,
  onDataSelect,
}: PlaceOptions) {
  // Kept from the first render, so that a parent passing a new `searchTypes` array on each render
  // doesn't make the effect load and build the search again.
  const [first] = useState({ googleMapsApiKey, searchTypes });
  const [search, setSearch] = useState<ReturnType<typeof createPlaceSearch>>();
  const [dataList, setDataList] = useState<PlaceEntry[]>([]);
  const [unknownText, setUnknownText] = useState<string>();
  // A ref, because the callback given to the search is created once and still has to read the
  // newest text.
  const typed = useRef('');
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const onGeocodeSuggestion = useStableCallback((...answer: PlaceAnswer) => onDataSelect?.(...answer));

  useEffect(() => {
    function onUpdateSuggestions(found: PlaceSuggestion[]) {
      setDataList(found.map((value) => ({ value, display: value.description })));
      setUnknownText(found.length ? undefined : typed.current);
    }
    Promise.all([googleMapsLoader.load(first.googleMapsApiKey), import('./placeSearch.ts')])
      .then(([maps, places]) =>
        setSearch(
          places.createPlaceSearch(maps, {
            onUpdateSuggestions,
            onGeocodeSuggestion,
            searchTypes: first.searchTypes,
          }),
        ),
      )
      // Without maps, people type the whole address themselves.
      .catch(() => {});
    // Keeps a waiting search from being sent after unmounting.
    return () => clearTimeout(timer.current);
  }, [first, onGeocodeSuggestion]);

  // Until the maps have loaded, `search` is unset and typed text goes nowhere; the effect below
  // asks again once it is there. Emptied text clears the list without a request.
  const ask = useStableCallback(() => {
    if (typed.current) search?.getSuggestions({ input: typed.current, country: countryCode });
    else setDataList([]);
  });
  // People may start typing before the maps have loaded.
  useEffect(() => {
    if (search && typed.current) ask();
  }, [search, ask]);

  return {
    dataList,
    /** The maps found nothing for the typed text. */
    isUnknown: (text: string) => text.trim() !== '' && text.trim() === unknownText,
    canSearch: search !== undefined,
    getSuggestions(text: string) {
      clearTimeout(timer.current);
      typed.current = text.trim();
      timer.current = setTimeout(ask, PAUSE);
    },
    handleDataSelect: (entry: PlaceEntry) => search?.geocodeSuggestion(entry.value),
  };
}
