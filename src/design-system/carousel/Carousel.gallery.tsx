/*
 * Gallery examples of Carousel: a few cards that are all rendered, and 500 of which only those
 * near the view are.
 */
import { Card } from '#src/design-system/card/Card.tsx';
import { Carousel } from './Carousel.tsx';

/**
 * The list never changes order, so the index can be the key.
 */
const cards = (count: number) =>
  Array.from({ length: count }, (_, index) => (
    <Card key={index} variant="low">
      <Card.Section verticalPadding="l">Design {index + 1}</Card.Section>
    </Card>
  ));

export default {
  Cards: () => (
    <Carousel aria-label="Designs" itemWidth={200} css={{ maxWidth: '[640px]' }}>
      {cards(5)}
    </Carousel>
  ),
  'Only what is in view': () => (
    <Carousel aria-label="All designs" isVirtualized itemWidth={160}>
      {cards(500)}
    </Carousel>
  ),
};
