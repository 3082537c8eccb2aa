/*
 * Shows the icon that belongs to a status and slides to another one when the status changes. The
 * caller hands over the list of states, the matching entry is looked up on each render, and its id
 * tells VerticalSlide which item to show.
 */
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { PaperPlaneIcon } from '#src/design-icons/PaperPlaneIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { VerticalSlide } from '#src/design-system/motion/Slide.tsx';
import { IconSplash } from '#src/design-system/splash/IconSplash.tsx';
import type { ThumbnailSize } from '#src/design-system/thumbnail/thumbnailLooks.ts';

interface SplashState {
  id: string;
  icon: DesignIconComponent;
  status: string;
  /**
   * Left out, it counts as 6xl.
   */
  size?: ThumbnailSize;
}

export const EXPORT_SPLASH_STATES: readonly SplashState[] = [
  { id: 'PROCESSING', icon: PaperPlaneIcon, status: 'PROCESSING', size: '6xl' },
  { id: 'COMPLETED', icon: CheckIcon, status: 'COMPLETED', size: '6xl' },
];

interface ExportSplashAnimationProps {
  status: string;
  states: readonly SplashState[];
}

export function ExportSplashAnimation({ status, states }: ExportSplashAnimationProps) {
  // A status that matches no state shows the first one. The list must therefore hold at least one
  // entry: with an empty list, current would be undefined and reading its size would throw.
  const current = states.find((state) => state.status === status) ?? states[0]!;
  return (
    <IconSplash
      qaType="export-splash-animation"
      size={current.size ?? '6xl'}
      icon={
        <VerticalSlide
          itemToShow={current.id}
          isNext={() => true}
          distance="150%"
          items={states.map(({ id, icon }) => ({
            id,
            content: ({ ref, passedProps }) => (
              <div ref={ref} {...passedProps}>
                <IconSplash.Icon icon={icon} />
              </div>
            ),
          }))}
        />
      }
    />
  );
}
