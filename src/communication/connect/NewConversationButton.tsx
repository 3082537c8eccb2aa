/*
 * Draws the round button that starts a new conversation in one of the two products. The feature
 * selects both the address that it leads to and the gradient behind its icon. The button doesn't
 * check whether the feature is enabled; whoever places it asks `useVisibility` first.
 */
import { CUSTOMER_CONNECT_ROUTES, TEAM_CONNECT_ROUTES } from '#src/communication/paths.ts';
import { __ } from '#src/communication/texts.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { useConnectContext } from './ConnectContext.tsx';
import { CONNECT_FEATURES, type ConnectFeature, statusOf } from './connectFeatures.ts';

const place = css({ position: 'absolute', insetBlockEnd: '200', insetInlineEnd: '200', zIndex: 1 });

/**
 * Typed by feature, so that a new one without a path here doesn't compile.
 */
const PATHS: Readonly<Record<ConnectFeature, string>> = {
  customer: CUSTOMER_CONNECT_ROUTES.customers_new_conversation,
  team: TEAM_CONNECT_ROUTES.team_connect_compose,
};

/** Floats over the list of a product. */
export const NewConversationButton = ({ feature }: { feature: ConnectFeature }) => (
  <div className={place}>
    <Button
      variant="accentFilled"
      shape="pill"
      isLabelHidden
      customIcon={<PlusIcon size="xl" />}
      style={{ backgroundImage: `url("${CONNECT_FEATURES[feature].backgroundGradient}")` }}
      css={{ width: '700', height: '700', padding: '0', backgroundSize: 'cover', boxShadow: 'elevated' }}
      onAction={() => navigateTo(PATHS[feature])}
    >
      {__('New conversation')}
    </Button>
  </div>
);

// Reads the context, so it has to be called on every render like any hook, and its result used to
// decide whether to draw the button. Any status other than "enabled" hides it.
NewConversationButton.useVisibility = function useVisibility(feature: ConnectFeature) {
  return statusOf(feature, useConnectContext()) === 'enabled';
};
