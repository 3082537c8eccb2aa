import { useEffect, useEffectEvent, useRef } from 'react';
import { flushSync } from 'react-dom';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { noop } from '#src/core/values/checks.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { joinChanges } from '#src/core/values/joinChanges.ts';
import type { FollowStoredProps } from './storedValues.ts';

// Loaded together with the question about clashes, so that saving doesn't have to wait for any code.
export { joinStored } from './joinStored.tsx';

const hasFields = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** The field that is being typed into. It isn't updated, or the typing would continue in somebody else's text. */
function nameUnderCursor() {
  const { activeElement: input } = document;
  return input?.matches('input:read-write, textarea:read-write')
    ? (input as HTMLInputElement).name.split('.')[0]
    : undefined;
}

/** While a form is open, updates the fields that this person hasn't changed when somebody else saves them. */
export default function FollowStored<Values>({
  formId,
  stored,
  history,
  readMine,
  onFollow,
}: FollowStoredProps<Values>) {
  const isBehind = useRef(false);
  // A dialog over the form may contain a copy of some fields, whose old values would then look like changes.
  const isCovered = () => Boolean(document.getElementById(formId)?.closest('[inert]'));

  async function follow() {
    const newest = await stored.read();
    isBehind.current = isCovered();
    if (isBehind.current) return;
    const [{ before }, mine] = [history.current, readMine()];
    const { joined, clashes } = joinChanges({
      ...history.current,
      mine,
      stored: newest,
      isWhole: stored.isWhole,
    });
    // Fields that both have changed wait for the question on saving.
    const open = clashes.map(({ name }) => name.split('.')[0]!);
    const held = nameUnderCursor();
    if (held && hasFields(mine) && hasFields(joined) && !deepEqual(mine[held], joined[held])) {
      isBehind.current = true;
      open.push(held);
    }
    function keep(followed: Values, own: Values) {
      if (!open.length) return followed;
      // An empty name stands for the whole form.
      if (open.includes('') || !hasFields(followed) || !hasFields(own)) return own;
      return { ...followed, ...Object.fromEntries(open.map((key) => [key, own[key]])) } as Values;
    }
    // Drawn at once: a list takes its next value from the boxes on screen, so a press in between would undo this.
    flushSync(() => onFollow(keep(newest, before), keep(joined, mine)));
  }
  const catchUp = () => void follow().catch(noop);
  useTableChanges(stored.tables, catchUp);

  const onFocus = useEffectEvent(() => {
    if (isBehind.current && !isCovered()) catchUp();
  });
  useEffect(() => {
    document.addEventListener('focusin', onFocus);
    return () => document.removeEventListener('focusin', onFocus);
  }, []);
  return null;
}
