/*
 * Shows examples of the bar, the badge and a menu that fades out. Each entry of the default export
 * is a component under the name of its example.
 */
import { Button } from '#src/design-system/actions/Button.tsx';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { ActionsBar } from './ActionsBar.tsx';
import { useOpenCloseState } from './useOpenCloseState.ts';
import { WrapperWithBadge } from './WrapperWithBadge.tsx';

const nothing = () => {};
/**
 * Fades for as long as `useOpenCloseState` stays in its closing state, 200 ms; a longer fade would
 * be cut off.
 */
const menu = css({ padding: '200', transition: '[opacity 200ms]' });
const leaving = css({ '&&': { opacity: 'transparent' } });

function LeavingMenu() {
  const { isClosed, isClosing, toggle } = useOpenCloseState();
  // The menu is removed when closed, not when closing, or there would be nothing left to fade.
  return (
    <>
      <Button variant="secondary" aria-expanded={!isClosed} onAction={toggle}>
        Options
      </Button>
      {!isClosed && <div className={cx(menu, isClosing && leaving)}>Duplicate</div>}
    </>
  );
}

export default {
  Bar: () => (
    <ActionsBar justifyContent="end">
      <Button variant="secondary">Export</Button>
      <ActionsBar.Divider />
      <Button onAction={nothing}>Add</Button>
    </ActionsBar>
  ),
  'With a badge': () => (
    <WrapperWithBadge badgeText="New" badgeColor="accent">
      <Button variant="secondary">Sell gift cards</Button>
    </WrapperWithBadge>
  ),
  'A menu that leaves slowly': LeavingMenu,
};
