/*
 * Shows the bottom bar with its defaults, and a narrow one with a total above the actions.
 */
import { Button } from '#src/design-system/actions/Button.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { BottomBar } from './BottomBar.tsx';

/**
 * Shared, so that the examples differ only in the options of the bar.
 */
const actions = (
  <>
    <Button variant="secondary">Cancel</Button>
    <Button>Continue</Button>
  </>
);

export default {
  Default: () => <BottomBar>{actions}</BottomBar>,
  'Narrow, with a total': () => (
    <BottomBar
      size="narrow"
      css={{ maxWidth: '[400px]' }}
      topSlot={<Text font="header-xs-semibold">£84.00</Text>}
    >
      {actions}
    </BottomBar>
  ),
};
