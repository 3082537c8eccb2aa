/*
 * Draws the tiles from which the audience of a campaign is chosen, and a separate card that leads
 * to adding a custom segment. A tile keeps no choice of its own: it hands its `value` to the
 * `ChoiceListTile` around it. Within a tile the words may shrink and wrap, while the count stays
 * on one line.
 */
import type { ReactNode } from 'react';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { ChoiceListTile } from '#src/design-system/choices/ChoiceListTile.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { __ } from '#src/marketing/texts.ts';

/**
 * A tile with a short description is still 56px high; a longer one grows.
 */
const line = css({
  display: 'flex',
  alignItems: 'center',
  gap: '200',
  width: 'fullWidth',
  minHeight: '[56px]',
  textAlign: 'start',
});
// On a phone the button wraps, or the words would stand one below the other.
const words = css({ flex: '[1 1 180px]', minWidth: '0' });
// On a phone the count stands under the words.
const wordsAndCount = css({
  flex: '1',
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  alignItems: 'center',
  columnGap: '200',
  tablet: { gridTemplateColumns: '[minmax(0, 1fr) auto]' },
});

interface SegmentItemProps {
  /**
   * Also becomes part of the `qaType`: `all` gives `audience-all`. Two items of one list therefore
   * need different values.
   */
  value: string;
  icon: ReactNode;
  /**
   * Doubles as the accessible label of the item, which leaves the description and the count out of
   * that label.
   */
  name: string;
  description: string;
  /** How many clients it reaches. */
  count?: ReactNode;
  children?: ReactNode;
}

/** Who can get a campaign: an item of a `ChoiceListTile`. */
export const SegmentItem = ({ value, icon, name, description, count, children }: SegmentItemProps) => (
  <ChoiceListTile.Item value={value} qaType={`audience-${value}`} aria-label={name}>
    <div className={line}>
      {icon}
      <div className={wordsAndCount}>
        <div>
          <Text font="body-s-semibold">{name}</Text>
          <Text color="neutralFaded" lineLimit={3}>
            {description}
          </Text>
        </div>
        {count !== undefined && (
          <Text font="body-s-medium" noWrap tabularDigits>
            {count}
          </Text>
        )}
      </div>
      {children}
    </div>
  </ChoiceListTile.Item>
);

/**
 * A plain object and not a `css()` class, because `Card.Section` takes it through its `css`
 * property; `as const` keeps `wrap` and the others from widening to `string`.
 */
const card = { display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '200' } as const;

export const CreateCustomSegmentCard = ({ onAction }: { onAction: () => unknown }) => (
  <Card>
    <Card.Section css={card}>
      <IconThumbnail size="l" shape="circle" variant="neutral" icon={EditIcon} />
      <div className={words}>
        <Text as="h2" font="body-s-semibold">
          {__('Create a custom segment')}
        </Text>
        <Text color="neutralFaded">
          {__('Build dynamic segments that automatically update as your client list grows')}
        </Text>
      </div>
      <Button variant="secondary" onAction={onAction}>
        {__('Add segment')}
      </Button>
    </Card.Section>
  </Card>
);
