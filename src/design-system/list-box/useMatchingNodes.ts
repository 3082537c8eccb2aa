import { useFilter } from 'react-aria/useFilter';
import type { ListNode } from './ListBox.tsx';

/** A `filter` for a list that keeps the options containing the text, ignoring case and accents. */
export function useMatchingNodes(text: string) {
  const { contains } = useFilter({ sensitivity: 'base' });
  const matching = (nodes: Iterable<ListNode>): ListNode[] =>
    [...nodes].flatMap((node) => {
      if (node.type !== 'section') return contains(node.textValue, text.trim()) ? [node] : [];
      const childNodes = matching(node.childNodes);
      return childNodes.length ? [{ ...node, childNodes }] : [];
    });
  return matching;
}
