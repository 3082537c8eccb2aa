/*
 * Draws 500 rows in the older and the design-system version, so that their rendering cost can be
 * compared. Buttons in the sticky header choose an entry of `ROWS`, and the list maps the same
 * numbers through that function. The older rows also send a window event whenever their content is
 * built, which a measurement can count.
 */
import { useState } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Price as DesignPrice } from '#src/design-system/price/Price.tsx';
import { LegacyAvatar } from '#src/shared-ui/legacy-basics/LegacyAvatar.tsx';
import { LegacyText } from '#src/shared-ui/legacy-basics/LegacyText.tsx';
import { Price } from '#src/shared-ui/legacy-basics/Price.tsx';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { ScrollableContentView } from '#src/shared-ui/scrolling/ScrollableContentView.tsx';
import { SnappingHeader } from '#src/shared-ui/view-header/SnappingHeader.tsx';
import { Item } from './Item.tsx';

/**
 * Built once, outside the component, so both kinds of row get the same numbers from 1 to 500.
 */
const NUMBERS = Array.from({ length: 500 }, (_, index) => index + 1);
/**
 * One shared function, so the handler keeps its identity when the list renders again.
 */
const nothing = () => {};

// Lets a measurement count how often rows render.
function olderContent(number: number) {
  // Listeners run synchronously, in the middle of rendering, so their own time becomes part of
  // what is measured.
  window.dispatchEvent(new Event('row-drawn'));
  return (
    <>
      <Item.Prefix>
        <LegacyAvatar name="Helen Marsh" />
      </Item.Prefix>
      <Item.Content>
        <LegacyText type="typeface-title-15">Client {number}</LegacyText>
        <LegacyText type="typeface-caption-15" color="grey-dark-400">
          Last visit 14 March
        </LegacyText>
      </Item.Content>
      <Item.Suffix>
        <Price price={number} currencyCode="GBP" />
      </Item.Suffix>
    </>
  );
}

const ROWS = {
  // The content is a function, so the event is sent when a row calls it and not while the list
  // creates its elements.
  Item: (number: number) => (
    <Item.ActionRow key={number} onAction={nothing}>
      {() => olderContent(number)}
    </Item.ActionRow>
  ),
  ListItem: (number: number) => (
    <ListItem key={number} variant="lower" onAction={nothing}>
      <ListItem.Prefix leftSection={<Avatar firstName="Helen" lastName="Marsh" />} />
      <ListItem.Content>
        <ListItem.Content.Label label={`Client ${number}`} />
        <ListItem.Content.Description description="Last visit 14 March" />
      </ListItem.Content>
      <ListItem.Suffix
        rightSection={<DesignPrice price={number} currencyCode="GBP" font="header-xs-semibold" />}
      />
    </ListItem>
  ),
  // The empty starting point: switching from here to another kind mounts all 500 rows at once.
  Nothing: () => null,
};

function LongList() {
  // A change between the two row kinds also mounts everything anew. The keys stay the same, but
  // React doesn't reuse an element of another component type.
  const [kind, setKind] = useState<keyof typeof ROWS>('Nothing');
  return (
    <ScrollableContentView>
      {({ containerRef }) => (
        <div ref={containerRef} data-qa="list" style={{ height: 600, overflowY: 'auto' }}>
          <SnappingHeader sticky title="500 rows">
            {(['Item', 'ListItem', 'Nothing'] as const).map((name) => (
              <Button key={name} variant="secondary" size="s" qaType={name} onAction={() => setKind(name)}>
                {name}
              </Button>
            ))}
          </SnappingHeader>
          <Core padding="0-se-0-se">{NUMBERS.map(ROWS[kind])}</Core>
        </div>
      )}
    </ScrollableContentView>
  );
}

export default { 'Beside the design system': LongList };
