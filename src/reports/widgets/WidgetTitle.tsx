import type { ReactNode } from 'react';
import { InfoIconButton } from '#src/design-system/actions/InfoIconButton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Tooltip } from '#src/design-system/popover/Tooltip.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/reports/texts.ts';

const line = css({
  display: 'flex',
  alignItems: 'center',
  gap: '25',
  minWidth: '0',
  minHeight: '400',
  // In a narrow card the link has a line of its own, so that no word is cut in two.
  '@container (max-width: 240px)': { flexWrap: 'wrap' },
});

const end = css({
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  marginInlineStart: 'auto',
  '&:empty': { display: 'none' },
});

interface WidgetTitleProps {
  title: string;
  tooltip?: string | null;
  /** Shown at the end of the title's line. */
  children?: ReactNode;
}

export const WidgetTitle = ({ title, tooltip, children }: WidgetTitleProps) => (
  <div className={line}>
    <Text as="h2" font="body-m-semibold" overflow="break">
      {title}
    </Text>
    {tooltip && (
      <Tooltip
        opensByTap
        label={tooltip}
        triggerComponent={(ref, props) => (
          <InfoIconButton ref={ref} {...props} text={__('About %{name}', { name: title })} />
        )}
      />
    )}
    {children && <div className={end}>{children}</div>}
  </div>
);
