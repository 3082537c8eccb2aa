import { InfoIcon } from '#src/design-icons/InfoIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Tooltip } from '#src/design-system/popover/Tooltip.tsx';

const trigger = css({ display: 'flex', padding: '50', borderRadius: 'rounded' });

export function ExplanationTooltip({ explanation, isMobile }: { explanation?: string; isMobile: boolean }) {
  const icon = <InfoIcon size="m" color="neutralFaded" />;
  if (!explanation) return icon;
  return (
    <Tooltip
      label={explanation}
      style={isMobile ? { pointerEvents: 'none' } : undefined}
      triggerComponent={(ref, props) => (
        <button ref={ref} {...props} type="button" aria-label={explanation} className={trigger}>
          {icon}
        </button>
      )}
    />
  );
}
