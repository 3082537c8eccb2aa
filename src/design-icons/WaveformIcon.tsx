// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Five bars stand 5 units apart, from x 6 to 26, each centred on y 16. Their heights are 10, 26,
 * 18, 10 and 14, so a new height has to grow equally up and down.
 */
export function WaveformIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M7 12v8a1 1 0 0 1-2 0V12a1 1 0 0 1 2 0Zm4-9a1 1 0 0 0-1 1V28a1 1 0 0 0 2 0V4a1 1 0 0 0-1-1Zm5 4a1 1 0 0 0-1 1V24a1 1 0 0 0 2 0V8a1 1 0 0 0-1-1Zm5 4a1 1 0 0 0-1 1v8a1 1 0 0 0 2 0V12a1 1 0 0 0-1-1Zm5-2a1 1 0 0 0-1 1V22a1 1 0 0 0 2 0V10a1 1 0 0 0-1-1Z" /></svg>
    </Icon>
  );
}
WaveformIcon.displayName = 'Quorvel.DesignIcons.WaveformIcon';
