export interface LayerBehaviour {
  onClose?: () => void;
  /** A modal layer puts everything below it out of reach and holds the page's scrolling. True by default. */
  isModal: boolean;
  /** False lets presses outside pass it by, to the layer below. True by default. */
  isDismissable?: boolean;
  /** Which presses outside close it; by default all do. */
  shouldCloseOnInteractOutside?: (element: Element) => boolean;
  isKeyboardDismissDisabled?: boolean;
  /** Leaves the focus alone: it is neither taken, nor kept inside, nor given back. */
  disableFocusManagement?: boolean;
}

interface Layer {
  panel: HTMLElement;
  zIndex: number;
  /** Where the focus was, then where it was before the layer around that opened, and so on. */
  waysBack: Element[];
  behaviour: () => LayerBehaviour;
}

interface OpenLayer extends Layer {
  /** Opened at an address that stayed, and not by one. */
  isOwn: boolean;
}

/** Lowest first. A parent and its child may open at once, the child's effect first: the z-index tells them apart. */
let layers: OpenLayer[] = [];

export const highestLayer = () => layers.at(-1);

/** It has just closed, and is about to give the focus back. What opens in its place inherits its ways back. */
let leaving: OpenLayer | undefined;

const PRESSABLE = 'button, a, [tabindex]';
let pressed: Element | null = null;
let addressAtPress = '';
globalThis.document?.addEventListener(
  'pointerdown',
  ({ target }) => {
    pressed = target instanceof Element ? target.closest(PRESSABLE) : null;
    addressAtPress = window.location.href;
  },
  { capture: true },
);
globalThis.document?.addEventListener('keydown', () => (addressAtPress = window.location.href), {
  capture: true,
});

/** In Safari a pressed button has no focus: it stays with something around. */
const whereFocusWas = (focused: Element | null) => (focused?.contains(pressed) ? pressed : focused);

export function waysBackFrom(active: Element | null): Element[] {
  const focused = whereFocusWas(active);
  const around = layers.findLast(({ panel }) => panel.contains(focused)) ?? leaving;
  const waysBack = around?.waysBack ?? [];
  return !focused || focused === document.body ? waysBack : [focused, ...waysBack];
}

const NO_CLOSE = '[data-no-close-overlay]';
/** What stays in reach beside a modal layer. */
const ALWAYS_IN_REACH = `${NO_CLOSE}, [data-react-aria-top-layer], [data-live-announcer]`;

let outOfReach = new Set<HTMLElement>();

function collectOthers(inReach: Element[], parent: Element, others: Set<HTMLElement>) {
  for (const child of parent.children) {
    if (!(child instanceof HTMLElement) || inReach.includes(child)) continue;
    if (inReach.some((element) => child.contains(element))) collectOthers(inReach, child, others);
    else if (!child.inert || outOfReach.has(child)) others.add(child);
  }
}

function updateReach({ isClosing = false } = {}) {
  const topModal = layers.findLastIndex(({ behaviour }) => {
    const { isModal, disableFocusManagement } = behaviour();
    return isModal && !disableFocusManagement;
  });
  const others = new Set<HTMLElement>();
  if (topModal >= 0) {
    const panels = layers.slice(topModal).map(({ panel }) => panel);
    collectOthers([...panels, ...document.querySelectorAll(ALWAYS_IN_REACH)], document.body, others);
  }
  for (const element of outOfReach) if (!others.has(element)) element.inert = false;
  // A dialog that takes the place of the closing one is drawn already, and a field in it is about to take the focus.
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
  // A dialog that came with the address was opened by nothing in the layer below it.
  const next =
    waysBack.find((element) => element.isConnected && !element.closest('[inert]')) ?? highestLayer()?.panel;
  if (next instanceof HTMLElement) next.focus({ preventScroll: true });
}

// What takes the place of a drawer that came with its address belongs to that address, too.
const isOpenedHere = () => (leaving?.isOwn ?? true) && window.location.href === addressAtPress;

function ownLayer() {
  const top = layers.findLast(({ behaviour }) => behaviour().isModal);
  return top?.isOwn && !top.behaviour().isKeyboardDismissDisabled ? top : undefined;
}

/** Whether a menu or dialog is on top that no address has opened, and that the person may close. */
export const hasOwnLayer = () => Boolean(ownLayer()?.behaviour().onClose);

export const closeOwnLayer = () => ownLayer()?.behaviour().onClose?.();

/** What Escape does, wherever the focus is. */
export function closeTopLayer() {
  const top = highestLayer()?.behaviour();
  if (!top?.isKeyboardDismissDisabled) top?.onClose?.();
}

function onKeyDown(event: KeyboardEvent) {
  if (!layers.length || event.key !== 'Escape' || event.defaultPrevented || event.isComposing) return;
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

// A double click on what leads to another layer or step is meant once: its second half must not reach what is there
// now.
function isSecondHalf({ detail: clicks }: MouseEvent): boolean {
  if (clicks > 1) return placeNow() !== placeAtFirstClick;
  placeAtFirstClick = placeNow();
  return false;
}

// A press counts where it began: marking text in a dialog may end on the page.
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
  document.addEventListener('click', onClick, { capture: true });
}

/** Gives the function that takes the layer away again. */
export function addLayer(added: Layer): () => void {
  const layer = { ...added, isOwn: isOpenedHere() };
  layers = [...layers, layer].toSorted((a, b) => a.zIndex - b.zIndex);
  listen();
  takeFocus(layer);
  updateReach();

  return () => {
    layers = layers.filter((other) => other !== layer);
    leaving = layer;
    updateReach({ isClosing: true });
    // React puts the focus where it was before a change; this comes after that.
    queueMicrotask(() => {
      leaving = undefined;
      updateReach();
      giveFocusBack(layer);
    });
  };
}
