/*
 * Introduces the data connector among the add-ons with three benefits and a button that links to
 * its page in the reports area. It loads and changes nothing itself; signInDataConnector.ts uses
 * it as the view of the details tab.
 */
import { Button } from '#src/design-system/actions/Button.tsx';
import { ANALYTICS_PATHS } from '#src/reports/paths.ts';
import { __ } from '#src/reports/texts.ts';
import { AddOnIntroduction } from '#src/settings/shared/addOnParts.tsx';

/** The page among the add-ons. The connections themselves are in the reports area. */
export default function DataConnectorAddOn() {
  return (
    <AddOnIntroduction
      title={__('Your data in your own tools')}
      benefits={[
        __('Your analytics tool can read your sales, appointments and reviews.'),
        __('Each tool has its own sign-in, which you can revoke at any time.'),
        __('You can see who has accessed your data.'),
      ]}
    >
      <Button linkTo={ANALYTICS_PATHS.DATA_CONNECTOR}>{__('Open data connector')}</Button>
    </AddOnIntroduction>
  );
}
