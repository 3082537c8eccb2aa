/*
 * Shows an info button that opens the explanation in a tooltip, or just a plain icon when there is
 * none.
 */
import { InfoIcon } from '#src/design-icons/InfoIcon.tsx';
import { InfoIconButton } from '#src/design-system/actions/InfoIconButton.tsx';
import { Tooltip } from '#src/design-system/popover/Tooltip.tsx';

export function ExplanationTooltip({ explanation, isMobile }: { explanation?: string; isMobile: boolean }) {
  // An empty string counts as no explanation too, which avoids a button that opens nothing.
  if (!explanation) return <InfoIcon size="m" color="neutralFaded" />;
  return (
    <Tooltip
      opensByTap
      label={explanation}
      style={isMobile ? { pointerEvents: 'none' } : undefined}
      triggerComponent={(ref, props) => <InfoIconButton ref={ref} {...props} text={explanation} />}
    />
  );
}
