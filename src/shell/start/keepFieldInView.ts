/** How long a drawer takes to slide its views to their new places, in ms. */
const SLIDE = 300;

/** After a tablet has been turned, the field that somebody types in is visible again. */
export function keepFieldInView() {
  const showField = () => {
    const isZoomedIn = (window.visualViewport?.scale ?? 1) > 1;
    if (!isZoomedIn) document.querySelector(':read-write:focus')?.scrollIntoView({ block: 'center' });
  };
  matchMedia('(orientation: portrait)').addEventListener('change', () => setTimeout(showField, SLIDE));
}
