import { type ReactNode, use } from 'react';
import { MinusIcon } from '#src/design-icons/MinusIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { FloatingButtons } from '#src/design-system/actions/FloatingButtons.tsx';
import { LegacyIconButton } from '#src/shared-ui/legacy-basics/LegacyIconButton.tsx';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import { p__ } from '#src/shared-ui/texts.ts';
import { type LiveMap, MapContext } from './MapContext.ts';

const zoomBy = (map: LiveMap, step: number) => () => map.setZoom(map.getZoom() + step);
const zoomInText = () => p__('Screen readers only. Plus icon button, to zoom in the map', 'Zoom in');
const zoomOutText = () => p__('Screen readers only. Minus icon button, to zoom out the map', 'Zoom out');

const CORNER = { position: 'absolute', insetInlineEnd: '150', insetBlockEnd: '150' } as const;
const box = classOf({
  ...CORNER,
  display: 'flex',
  flexDirection: 'column',
  borderRadius: 'm',
  background: 'background.elevated',
  boxShadow: 'on-map',
});

export function MapControls() {
  const { map } = use(MapContext);
  if (!map) return null;
  return (
    <div className={box}>
      <LegacyIconButton
        size="16"
        iconComponent={PlusIcon}
        aria-label={zoomInText()}
        onAction={zoomBy(map, 1)}
      />
      <LegacyIconButton
        size="16"
        iconComponent={MinusIcon}
        aria-label={zoomOutText()}
        onAction={zoomBy(map, -1)}
      />
    </div>
  );
}

export function MapNextDSControls() {
  const { map } = use(MapContext);
  if (!map) return null;
  return (
    <FloatingButtons variant="secondary" direction="vertical" css={CORNER}>
      <FloatingButtons.Item id="zoom-in" icon={PlusIcon} isLabelHidden onAction={zoomBy(map, 1)}>
        {zoomInText()}
      </FloatingButtons.Item>
      <FloatingButtons.Item id="zoom-out" icon={MinusIcon} isLabelHidden onAction={zoomBy(map, -1)}>
        {zoomOutText()}
      </FloatingButtons.Item>
    </FloatingButtons>
  );
}

// A map is never mirrored, and its middle is the same in both directions.
const pin = classOf({
  position: 'absolute',
  left: '[50%]',
  bottom: '[calc(50% + 6px)]',
  width: 'max-content',
  maxWidth: '[70%]',
  translate: '-50%',
  _after: {
    content: '""',
    position: 'absolute',
    left: '[calc(50% - 5px)]',
    bottom: '[-5px]',
    width: '[10px]',
    height: '[10px]',
    rotate: '45deg',
    background: 'background.elevated',
  },
});
const bubble = classOf({
  padding: '[8px 12px]',
  borderRadius: 'm',
  background: 'background.elevated',
  boxShadow: 'on-map',
  textStyle: 'body.xs.semibold',
});

/** Points at the map's centre. */
export const MapTooltipPin = ({ children }: { children?: ReactNode }) => (
  <div className={pin}>
    <div className={bubble}>{children}</div>
  </div>
);
