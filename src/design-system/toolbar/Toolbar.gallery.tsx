/*
 * Shows a toolbar with all its slots filled, and one whose lone end control must stay at the end
 * although the other slots are empty.
 */
import { Button } from '#src/design-system/actions/Button.tsx';
import { Chip } from '#src/design-system/chips/Chip.tsx';
import { Toolbar } from './Toolbar.tsx';

const filters = <Button variant="secondary">Filters</Button>;
const add = <Button>Add</Button>;

export default {
  'Two rows': () => (
    <Toolbar
      variant="pageFaded"
      prefixSlot={filters}
      infixSlot="March"
      suffixSlot={add}
      bottomSlot={<Chip>Regulars</Chip>}
    />
  ),
  'Only the end, without a ground': () => <Toolbar variant="none" suffixSlot={add} />,
};
