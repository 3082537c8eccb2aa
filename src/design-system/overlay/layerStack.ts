import { focusAgain, notePlace, TAB_STOPS } from './focusPlaces.ts';

/** Escape leads one step back, where there is one; everything else closes the layer for good. */
export type CloseLayer = (by?: 'escape') => unknown;

export interface LayerBehaviour {
  onClose?: CloseLayer;
  /** A modal layer makes everything below it inert and stops the page from scrolling. True by default. */
  isModal: boolean;
  /** False passes presses outside on to the layer below. True by default. */
  isDismissable?: boolean;
  /** Decides which presses outside close it; by default all do. */
  shouldCloseOnInteractOutside?: (element: Element) => boolean;
  isKeyboardDismissDisabled?: boolean;
  /** Leaves the focus alone: doesn't take it, keep it inside or return it. */
  disableFocusManagement?: boolean;
}

interface Layer {
  panel: HTMLElement;
  zIndex: number;
  /** Where to return the focus: to where it was or, if that is gone, to where it was before the surrounding layers. */
  waysBack: Element[];
  behaviour: () => LayerBehaviour;
}

interface OpenLayer extends Layer {
  /** Opened without changing the address. */
  isOwn: boolean;
}

/** Lowest first. A parent and its child may open together, with the child's effect first, so the z-index decides. */
let layers: OpenLayer[] = [];

export const highestLayer = () => layers.at(-1);

/** The layer that has just closed and is about to return the focus. Its replacement inherits its `waysBack`. */
let leaving: OpenLayer | undefined;

const PRESSABLE = 'button, a, [tabindex]';
let pressed: Element | null = null;
let addressAtPress = '';
function notePress({ target }: Event) {
  pressed = target instanceof Element ? target.closest(PRESSABLE) : null;
  if (pressed) notePlace(pressed);
  addressAtPress = window.location.href;
}
globalThis.document?.addEventListener('pointerdown', notePress, { capture: true });
globalThis.document?.addEventListener(
  'keydown',
  (event) => {
    if (event.key === 'Enter' || event.key === ' ') notePress(event);
    addressAtPress = window.location.href;
  },
  { capture: true },
);

/**
 * The pressed button isn't always the focused element: Safari leaves the focus on something around it, and a button
 * whose page was replaced by the layer has already lost it.
 */
const whereFocusWas = (focused: Element | null) =>
  focused?.contains(pressed) || focused === document.body ? pressed : focused;

export function waysBackFrom(active: Element | null): Element[] {
  const focused = whereFocusWas(active);
  const around = layers.findLast(({ panel }) => panel.contains(focused)) ?? leaving;
  const waysBack = around?.waysBack ?? [];
  if (!focused) return waysBack;
  if (focused.isConnected) notePlace(focused);
  return [focused, ...waysBack];
}

const NO_CLOSE = '[data-no-close-overlay]';
/** Elements that stay usable beside a modal layer. */
const ALWAYS_IN_REACH = `${NO_CLOSE}, [data-react-aria-top-layer], [data-live-announcer]`;

let outOfReach = new Set<HTMLElement>();

function collectOthers(inReach: Element[], parent: Element, others: Set<HTMLElement>) {
  for (const child of parent.children) {
    if (!(child instanceof HTMLElement) || inReach.includes(child)) continue;
    if (inReach.some((element) => child.contains(element))) collectOthers(inReach, child, others);
    else if (!child.inert || outOfReach.has(child)) others.add(child);
  }
}

/** The parts of the page that lie outside these layers. */
function othersThan(kept: readonly Layer[]) {
  const others = new Set<HTMLElement>();
  const panels = kept.map(({ panel }) => panel);
  collectOthers([...panels, ...document.querySelectorAll(ALWAYS_IN_REACH)], document.body, others);
  return others;
}

function updateReach({ isClosing = false } = {}) {
  const topModal = layers.findLastIndex(({ behaviour }) => {
    const { isModal, disableFocusManagement } = behaviour();
    return isModal && !disableFocusManagement;
  });
  const others = topModal >= 0 ? othersThan(layers.slice(topModal)) : new Set<HTMLElement>();
  for (const element of outOfReach) if (!others.has(element)) element.inert = false;
  // A dialog that replaces the closing one is already rendered, and a field in it is about to get the focus.
  if (isClosing) for (const element of others) if (!outOfReach.has(element)) others.delete(element);
  for (const element of others) if (!outOfReach.has(element)) element.inert = true;
  outOfReach = others;
}

function takeFocus(layer: Layer) {
  if (layer.behaviour().disableFocusManagement || highestLayer() !== layer) return;
  if (!layer.panel.contains(document.activeElement)) layer.panel.focus({ preventScroll: true });
}

function giveFocusBack({ panel, waysBack, behaviour }: Layer) {
  const focused = document.activeElement;
  const isElsewhere = focused && focused !== document.body && !panel.contains(focused);
  const isBack = layers.some((layer) => layer.panel === panel);
  if (behaviour().disableFocusManagement || isElsewhere || isBack) return;
  // A dialog that opened with the address wasn't opened from anything in the layer below it.
  if (!waysBack.some(focusAgain)) highestLayer()?.panel.focus({ preventScroll: true });
}

/** The most, in px, that can be seen of a control beside a drawer without showing where the focus is. */
const SLIVER = 48;

/**
 * The page beside a drawer can still be used, but Tab must skip the controls that the drawer covers, except for a
 * sliver at most. They are taken out of the order for this one key press, since the page may scroll or change before
 * the next.
 */
function passCovered() {
  const drawer = layers.find(({ behaviour }) => !behaviour().isModal && !behaviour().disableFocusManagement);
  if (!drawer) return;
  const { left, right } = drawer.panel.getBoundingClientRect();
  const isAtLeft = left < window.innerWidth - right;
  const covered = [...othersThan(layers)]
    .flatMap((part) => [...part.querySelectorAll<HTMLElement>(TAB_STOPS)])
    .filter(({ tabIndex }) => tabIndex >= 0)
    .filter((stop) => {
      const box = stop.getBoundingClientRect();
      const visible = isAtLeft ? box.right - right : left - box.left;
      return visible <= Math.min(SLIVER, box.width / 4);
    });
  for (const stop of covered) {
    const own = stop.getAttribute('tabindex');
    stop.tabIndex = -1;
    setTimeout(() => (own === null ? stop.removeAttribute('tabindex') : stop.setAttribute('tabindex', own)));
  }
}

// A layer that replaces a drawer opened by its address belongs to that address, too.
const isOpenedHere = () => (leaving?.isOwn ?? true) && window.location.href === addressAtPress;

function ownLayer() {
  const top = layers.findLast(({ behaviour }) => behaviour().isModal);
  return top?.isOwn && !top.behaviour().isKeyboardDismissDisabled ? top : undefined;
}

/** Whether the top layer is a menu or dialog that the person may close and that wasn't opened by an address. */
export const hasOwnLayer = () => Boolean(ownLayer()?.behaviour().onClose);

export const closeOwnLayer = () => ownLayer()?.behaviour().onClose?.();

let hearOwnLayer = () => {};

/** Notices each menu and dialog that opens without changing the address. */
export const onOwnLayer = (listener: typeof hearOwnLayer) => void (hearOwnLayer = listener);

/** Handles Escape, wherever the focus is. */
export function closeTopLayer() {
  const top = highestLayer()?.behaviour();
  if (!top?.isKeyboardDismissDisabled) top?.onClose?.('escape');
}

function onKeyDown(event: KeyboardEvent) {
  if (!layers.length || event.defaultPrevented || event.isComposing) return;
  if (event.key === 'Tab') passCovered();
  if (event.key !== 'Escape') return;
  event.preventDefault();
  closeTopLayer();
}

function layerLeftBy({ target }: Event): Layer | undefined {
  const top = layers.findLastIndex(({ behaviour }) => behaviour().isDismissable ?? true);
  const isInside = layers.slice(top).some(({ panel }) => panel.contains(target as Node));
  return isInside ? undefined : layers[top];
}

const placeNow = () => `${layers.length} ${window.location.pathname}`;

/** Where the latest click, or series of clicks, began. */
let placeAtFirstClick = '';

// A double click on something that opens another layer or step counts once: its second half must not hit what is there
// now.
function isSecondHalf({ detail: clicks }: MouseEvent): boolean {
  if (clicks > 1) return placeNow() !== placeAtFirstClick;
  placeAtFirstClick = placeNow();
  return false;
}

/** The first half has given the focus to a field of what it opened. */
function onMouseDown(event: MouseEvent) {
  if (event.detail > 1 && placeNow() !== placeAtFirstClick) event.preventDefault();
}

// A press counts where it began: selecting text in a dialog may end on the page.
let pressedOutsideOf: Layer | undefined;

function onPointerDown(event: PointerEvent) {
  pressedOutsideOf = event.button === 0 ? layerLeftBy(event) : undefined;
}

function onClick(event: MouseEvent) {
  if (isSecondHalf(event)) {
    event.preventDefault();
    event.stopPropagation();
    return;
  }
  const layer = layerLeftBy(event);
  const wasPressed = layer && layer === pressedOutsideOf;
  pressedOutsideOf = undefined;
  const target = event.target as Element;
  if (!wasPressed || target.closest(NO_CLOSE)) return;
  const { shouldCloseOnInteractOutside, onClose } = layer.behaviour();
  if (shouldCloseOnInteractOutside?.(target) ?? true) onClose?.();
}

let isListening = false;
function listen() {
  if (isListening) return;
  isListening = true;
  document.addEventListener('keydown', onKeyDown);
  document.addEventListener('pointerdown', onPointerDown, { capture: true });
  document.addEventListener('mousedown', onMouseDown, { capture: true });
  document.addEventListener('click', onClick, { capture: true });
}

/** Returns the function that removes the layer. */
export function addLayer(added: Layer): () => void {
  const layer = { ...added, isOwn: isOpenedHere() };
  layers = [...layers, layer].toSorted((a, b) => a.zIndex - b.zIndex);
  listen();
  takeFocus(layer);
  updateReach();
  if (hasOwnLayer()) hearOwnLayer();

  return () => {
    layers = layers.filter((other) => other !== layer);
    leaving = layer;
    updateReach({ isClosing: true });
    // React restores the focus from before a change; this runs after that.
    queueMicrotask(() => {
      leaving = undefined;
      updateReach();
      giveFocusBack(layer);
    });
  };
}
