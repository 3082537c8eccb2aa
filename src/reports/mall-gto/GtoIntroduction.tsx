/*
 * Presents the add-on's benefits with a button that leads to its setup; it reads nothing and makes
 * no check of its own, so whatever renders it must decide when it applies.
 */
import { Button } from '#src/design-system/actions/Button.tsx';
import { __ } from '#src/reports/texts.ts';
import { ADD_ONS_PATHS } from '#src/settings/paths.ts';
import { AddOnIntroduction } from '#src/settings/shared/addOnParts.tsx';
import { GTO_SLUG } from './gtoConnections.ts';

/** Shown while no mall is connected. */
const GtoIntroduction = () => (
  <AddOnIntroduction
    title={__('Report your sales to your mall')}
    benefits={[
      __('Each day’s sales are sent to the mall automatically once the day is over.'),
      __('You can see every file we’ve sent.'),
      __('You’ll need the login details the mall gave you for its server.'),
    ]}
  >
    <Button linkTo={ADD_ONS_PATHS.setup(GTO_SLUG)}>{__('Connect')}</Button>
  </AddOnIntroduction>
);

export default GtoIntroduction;
