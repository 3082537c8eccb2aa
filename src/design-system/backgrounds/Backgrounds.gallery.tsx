/*
 * Shows the glow in three hues and two strengths, each on a faded page background.
 */
import { Grid } from '#src/design-system/layout/Grid.tsx';
import { BackdropGradient } from './BackdropGradient.tsx';
import { PageBackground } from './PageBackground.tsx';

const PAGE = { height: '[160px]', padding: '200', borderRadius: 'l' } as const;

/**
 * The brightness is the outer loop, so with three columns the normal glows fill the first row and
 * the subtle ones the second.
 */
export default {
  Glows: () => (
    <Grid columnCount={{ default: 1, tablet: 3 }} columnGap={16} rowGap={16}>
      {(['normal', 'subtle'] as const).flatMap((brightness) =>
        (['blue', 'purple', 'teal'] as const).map((variant) => (
          <PageBackground key={variant + brightness} backgroundColor="faded" css={PAGE}>
            <BackdropGradient variant={variant} brightness={brightness} />
            {variant}, {brightness}
          </PageBackground>
        )),
      )}
    </Grid>
  ),
};
