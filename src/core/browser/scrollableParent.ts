const SCROLLS = /auto|scroll|overlay/;

function scrollsVertically(element: Element): boolean {
  const { overflow, overflowY } = getComputedStyle(element);
  return SCROLLS.test(overflow + overflowY) && element.scrollHeight > element.clientHeight;
}

/** The element itself or its nearest ancestor whose content is taller than its box and scrolls. */
export function findScrollableParent(element: Node | null): Element | null {
  for (let node = element; node; node = node.parentNode) {
    if (node instanceof Element && scrollsVertically(node)) return node;
  }
  return null;
}
