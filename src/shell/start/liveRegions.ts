import { spokenTexts } from '#src/core/notices/screenReader.ts';

/** Hidden from the eye, and reachable for screen readers even while a dialog is open. */
export function addHiddenPlace(): HTMLElement {
  const place = document.createElement('div');
  place.dataset.liveAnnouncer = '';
  place.style.cssText =
    'position: absolute; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%)';
  document.body.append(place);
  return place;
}

/** The live regions for `tellScreenReader` and `answerKey`. */
export function addLiveRegions() {
  for (const manner of ['polite', 'assertive'] as const) {
    const region = addHiddenPlace();
    region.ariaLive = manner;
    region.ariaAtomic = 'true';
    region.dataset.qa = `said-${manner}`;
    spokenTexts.subscribe((said, former) => {
      if (said[manner] === former[manner]) return;
      // A new element makes a repeated text a new announcement.
      const text = document.createElement('span');
      text.textContent = said[manner].text;
      region.replaceChildren(text);
    });
  }
}
