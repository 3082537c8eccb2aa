/*
 * Demonstrates checkout tiles, first as a small working sale and then one state at a time. In the
 * sale, pressing a service tile raises that service's count, and the cart lines and the total are
 * derived from the counts on the next render. The other examples cover actions that take time or
 * fail, and the different things a tile can start with.
 */
import { useState } from 'react';
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { CartItem } from '#src/design-system/cart/CartItem.tsx';
import { CheckoutCartItem } from '#src/design-system/cart/CheckoutCartItem.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { GRADIENT_IMAGES } from '#src/design-system/illustrations/gradients.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Grid } from '#src/design-system/layout/Grid.tsx';
import { Price } from '#src/design-system/price/Price.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { CheckoutItem } from './CheckoutItem.tsx';

const { Body, BodyContent, BodyPrice, ColorBar, ImagePrefix, Label, Prefix, ThumbnailPrefix } = CheckoutItem;
const { Content, Suffix } = CheckoutCartItem;

/**
 * Names must be unique, because they serve as React keys and as keys of the counts in Sale.
 */
const SERVICES = [
  { name: 'Cut and finish', time: '45 min', price: 58, color: 'blue' },
  { name: 'Fringe trim', time: '15 min', price: 12, color: 'blue' },
  { name: 'Blow-dry', time: '45 min', price: 38, color: 'lavender', priceType: 'starts_at' },
  { name: 'Scalp treatment', time: '30 min', price: 35, color: 'cyan' },
  { name: 'Full balayage', time: '2 h 15 min', price: 185, color: 'purple' },
  { name: 'Roots and gloss', time: '1 h 45 min', price: 95, color: 'purple' },
];
/**
 * TypeScript gives the entries without a priceType an optional undefined one, so ServiceTile can
 * read the property on any service without a check.
 */
type Service = (typeof SERVICES)[number];

/**
 * Shared by the grids of tiles: one column by default and two from the tablet breakpoint. In Sale
 * the services grid also spans two of the three laptop columns, leaving the third to the cart.
 */
const TILES = { columnCount: { default: 1, tablet: 2 }, columnGap: 12, rowGap: 12 };

function ServiceTile({ service, onAction }: { service: Service; onAction: () => unknown }) {
  return (
    <CheckoutItem size="item" onAction={onAction}>
      <Prefix>
        <ColorBar color={service.color} />
      </Prefix>
      <Body>
        <BodyContent>
          <Label>{service.name}</Label>
          <CheckoutItem.ContentRow>
            <Text color="neutralFaded" dir="auto">
              {service.time}
            </Text>
          </CheckoutItem.ContentRow>
        </BodyContent>
        <BodyPrice>
          <Price font="body-s-medium" price={service.price} priceType={service.priceType} />
        </BodyPrice>
      </Body>
    </CheckoutItem>
  );
}

/**
 * The counts are the sole record of what is in the cart. Lines and total are worked out from them
 * on each render and so cannot drift apart.
 */
function Sale() {
  const [counts, setCounts] = useState<Record<string, number>>({ 'Roots and gloss': 1, 'Fringe trim': 1 });
  const [opened, setOpened] = useState('nothing');
  // A service that was never added has no entry, and counts as 0 just like one that was removed.
  const countOf = ({ name }: Service) => counts[name] ?? 0;
  // A count of 0 is falsy, so the filter drops that service. Lines keep the order of SERVICES, not
  // the order of adding: at first that is 'Fringe trim', then 'Roots and gloss'.
  const lines = SERVICES.filter(countOf);
  // Starts at 12 x 1 + 95 x 1 = 107; another press on 'Fringe trim' makes it 119. The cart line
  // itself goes on showing the unit price, 12, with "2x" before it. With no lines the sum is 0,
  // the initial value.
  const total = lines.reduce((sum, line) => sum + line.price * countOf(line), 0);

  return (
    <Grid columnCount={{ default: 1, laptop: 3 }} columnGap={32} rowGap={24} alignItems="start">
      <Grid as="fieldset" aria-label="Services" {...TILES} css={{ laptop: { gridColumn: 'span 2' } }}>
        {SERVICES.map((service) => (
          <ServiceTile
            key={service.name}
            service={service}
            onAction={() => setCounts({ ...counts, [service.name]: countOf(service) + 1 })}
          />
        ))}
      </Grid>
      <Flex as="fieldset" aria-label="Cart" direction="vertical" gap="200">
        {lines.length > 0 && (
          <Card>
            {lines.map((line) => (
              <CheckoutCartItem key={line.name} onAction={() => setOpened(line.name)}>
                <Content
                  color={line.color}
                  suffix={<Suffix quantity={countOf(line)} price={<Suffix.Price price={line.price} />} />}
                  actions={
                    <Content.Actions>
                      <Button
                        {...Content.Actions.itemDefaultProps}
                        icon={TrashIcon}
                        onAction={() => setCounts({ ...counts, [line.name]: 0 })}
                      >
                        Remove {line.name}
                      </Button>
                    </Content.Actions>
                  }
                >
                  <Content.Label>{line.name}</Content.Label>
                  <Content.Description items={[line.time, 'Priya Nair']} />
                </Content>
              </CheckoutCartItem>
            ))}
          </Card>
        )}
        <CartItem.Content
          leftContent={<CartItem.Content.Label label="Total" />}
          rightContent={<CartItem.Content.ActualPrice price={total} />}
        />
        <Text as="output" color="neutralFaded">
          Opened: {opened}
        </Text>
      </Flex>
    </Grid>
  );
}

function SlowTile({ name, answer }: { name: string; answer: () => Promise<unknown> }) {
  const [runs, setRuns] = useState(0);
  // The promise is returned, not awaited, so the action's caller can follow it. Without the
  // return, that caller could not tell when the work ends or that it has failed.
  function run() {
    // Counted before the answer is requested, so failed runs are included, and a second run begun
    // during the wait would show as a higher number.
    setRuns(runs + 1);
    return answer();
  }
  return (
    <CheckoutItem size="category" onAction={run}>
      <Body>
        <BodyContent>
          <Label>{name}</Label>
          <Text color="neutralFaded">Runs: {runs}</Text>
        </BodyContent>
      </Body>
    </CheckoutItem>
  );
}

/**
 * A plain function that returns elements, called inside a tile's children. BodyContent and Label
 * then read the size of the tile around them, so the same call gives a row in a category tile and
 * a column in an item tile.
 */
const named = (name: string) => (
  <Body>
    <BodyContent>
      <Label>{name}</Label>
    </BodyContent>
  </Body>
);

/**
 * Sale is passed as it stands because it keeps state; the other entries are functions that merely
 * return elements.
 */
export default {
  'Tiles and cart': Sale,
  'Slow and failing': () => (
    <Grid {...TILES}>
      <SlowTile name="Takes three seconds" answer={() => new Promise((done) => setTimeout(done, 3000))} />
      <SlowTile name="Fails" answer={() => Promise.reject(new Error('Out of stock'))} />
    </Grid>
  ),
  // The second tile's source is a data URL that holds plain text, so the image fails to load
  // without any request to a server. The last tile has no label yet: its skeleton bars stand in
  // for the text, and a wider gap replaces the normal spacing of BodyContent.
  Starts: () => (
    <Grid {...TILES}>
      <CheckoutItem size="item">
        <ImagePrefix
          src={GRADIENT_IMAGES.light.oceanGarden}
          alt="Bottle"
          badgeSlot={<Tag size="s">New</Tag>}
        />
        {named('Colour shampoo, 250 ml')}
      </CheckoutItem>
      <CheckoutItem size="item">
        <ImagePrefix src="data:,no picture" alt="Lost bottle" />
        {named('A picture that failed')}
      </CheckoutItem>
      <CheckoutItem size="category" onAction={() => {}}>
        <ThumbnailPrefix>
          <IconThumbnail icon={GiftIcon} variant="accentBackground" />
        </ThumbnailPrefix>
        {named('Gift cards')}
      </CheckoutItem>
      <CheckoutItem size="category" onAction={() => {}} isDisabled>
        <Prefix>
          <ColorBar color="orchidMist" />
        </Prefix>
        {named('Memberships')}
      </CheckoutItem>
      <CheckoutItem size="item-large">
        <Prefix>
          <ColorBar color="neutral" />
        </Prefix>
        <Body>
          <BodyContent css={{ gap: '100' }}>
            <Skeleton width="60%" />
            <Skeleton width="30%" />
          </BodyContent>
        </Body>
      </CheckoutItem>
    </Grid>
  ),
};
