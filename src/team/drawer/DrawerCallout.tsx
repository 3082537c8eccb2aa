/*
 * Renders a callout with a single button from a configuration object, or nothing if there is none.
 * The configuration brings the look, texts and action, and the first name is added here.
 */
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout, type CalloutProps } from '#src/design-system/callout/Callout.tsx';

export interface DrawerCalloutConfiguration extends Pick<CalloutProps, 'variant' | 'qaType'> {
  /**
   * A function, so that each text can place the name where its sentence needs it.
   */
  description: (firstName: string) => string;
  /** The label of its button. */
  cta: string;
  onAction: () => unknown;
}

interface DrawerCalloutProps {
  /**
   * When it is left out, the component returns undefined, which React renders as nothing.
   */
  configuration?: DrawerCalloutConfiguration;
  firstName: string;
}

/** Suggests the next thing to do for a team member. */
export const DrawerCallout = ({ configuration, firstName }: DrawerCalloutProps) =>
  configuration && (
    <Callout
      hasIcon={false}
      variant={configuration.variant}
      qaType={configuration.qaType}
      description={configuration.description(firstName)}
    >
      <Button
        variant="tertiary"
        isCompact
        css={{ marginInlineStart: '-100', textDecorationLine: 'underline' }}
        onAction={configuration.onAction}
      >
        {configuration.cta}
      </Button>
    </Callout>
  );
