/*
 * Shows the segmented control in its sizes, types and states, using a small message filter as the
 * example. Each `Inbox` keeps its own selected key, so the examples on one page switch
 * independently of each other. The exported entries differ only in the props they pass and the
 * ground they stand on.
 */
import { useState } from 'react';
import { HeartIcon } from '#src/design-icons/HeartIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { SegmentedControl, type SegmentedControlProps } from './SegmentedControl.tsx';

const column = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '200',
  maxWidth: '[480px]',
});
const loud = css({ padding: '300', maxWidth: '[480px]', borderRadius: 'l', background: 'background.accent' });

function Inbox(props: SegmentedControlProps) {
  const [shown, setShown] = useState('all');
  // Makes a segment one option of the group: it is selected while its key equals `shown`, and
  // pressing it stores its key, which deselects the former one.
  const segment = (key: string) => ({ isSelected: shown === key, onAction: () => setShown(key) });
  return (
    <SegmentedControl aria-label="Messages" {...props}>
      <SegmentedControl.Item label="All" {...segment('all')} />
      <SegmentedControl.Item label="Unread" {...segment('unread')}>
        <SegmentedControl.Item.Badge value={3} />
      </SegmentedControl.Item>
      <SegmentedControl.Item label="Favorites" isLabelHidden icon={HeartIcon} {...segment('favorites')} />
    </SegmentedControl>
  );
}

export default {
  Looks: () => (
    <div className={column}>
      <Inbox />
      <Inbox size="l" type="pill" />
      <Inbox fixedWidth="100%" itemsDistribution="evenly" />
      <Inbox isDisabled />
    </div>
  ),
  'On a loud ground': () => (
    <div className={loud}>
      <Inbox type="glassClear" />
    </div>
  ),
};
