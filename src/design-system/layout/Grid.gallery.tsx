/*
 * Shows the two kinds of column in Grid: equal shares filled with tiles, and columns that follow
 * their content, as in a price list.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { Grid } from './Grid.tsx';

const tile = css({ padding: '150', borderRadius: 'm', background: 'background.neutralFaded' });
const SERVICES = ['Cut and finish', 'Root colour', 'Balayage', 'Beard trim', 'Blow-dry', 'Gloss'];

/**
 * The name serves as the key, so it must stay unique in SERVICES. The ellipsis relies on
 * Grid.Item, whose minimum width of 0 lets a long name be cut.
 */
const services = SERVICES.map((name) => (
  <Grid.Item key={name} className={tile}>
    <Text overflow="ellipsis">{name}</Text>
  </Grid.Item>
));

export default {
  'Equal columns': () => (
    <Grid columnCount={{ default: 2, laptop: 3 }} columnGap={16} rowGap={16}>
      {services}
    </Grid>
  ),
  'Columns as wide as their content': () => (
    <Grid columnCount={2} columnSize="auto" columnGap={12} justifyContent="start" alignItems="center">
      <Text font="body-s-medium">Balayage</Text>
      <Text tabularDigits>£120.00</Text>
      <Text font="body-s-medium">Gloss</Text>
      <Text tabularDigits>£35.00</Text>
    </Grid>
  ),
};
