/*
 * Shows where a person is in a storyline, as clickable dots and as a header with an optional close
 * button and progress bars. Both read the pagination from useStoryline, where current counts from
 * one. The dots also steer: they hand a zero-based index to slideTo, so the two ways of counting
 * must be kept apart. Closing is left to the caller, and the bars are hidden from assistive
 * technology.
 */
import { ButtonBehaviour } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { getQaId } from '#src/design-system/conventions/getHtmlProps.ts';
import { LinearProgress } from '#src/design-system/feedback/LinearProgress.tsx';
import { CloseIconButton } from '#src/shared-ui/legacy-basics/LegacyIconButton.tsx';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import type { LegacyPaddingSpec } from '#src/shared-ui/legacy-layout/paddingClassNames.ts';
import { __ } from '#src/shared-ui/texts.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { useStoryline, useStorylineSlideTo } from './StorylineContext.ts';

const dots = classOf({ display: 'flex', justifyContent: 'center' });
const dot = classOf({
  display: 'grid',
  placeItems: 'center',
  width: '300',
  height: '500',
  borderRadius: 'm',
  _before: {
    content: '""',
    width: '100',
    height: '100',
    borderRadius: 'rounded',
    background: 'foreground.ghost',
  },
  '&[aria-current]::before': { background: 'foreground.accent' },
});

/**
 * Zero-based: a total of 3 gives 0, 1 and 2. The dots and the bars both iterate over it.
 */
const indicesTo = (total: number) => Array.from({ length: total }, (_, index) => index);

export function NavigationDots() {
  const { current, total } = useStoryline().pagination;
  const slideTo = useStorylineSlideTo();
  // With fewer than two slides there is nowhere to go. The check follows both hooks, because React
  // needs them called in the same order on each render.
  if (total < 2) return null;
  return (
    <nav aria-label={__('Slides')} className={dots}>
      {indicesTo(total).map((index) => (
        <ButtonBehaviour
          key={index}
          className={dot}
          aria-label={String(index)}
          aria-current={current === index + 1 || undefined}
          onAction={() => slideTo(index)}
        />
      ))}
    </nav>
  );
}
NavigationDots.displayName = 'Quorvel.Storyline.NavigationDots';

/** One bar for each slide, filled up to the current one. */
function NavigationBar({ padding }: { padding: LegacyPaddingSpec }) {
  // As current counts from one, index < current includes the current slide: at slide 2 of 4, bars
  // 0 and 1 are at 100, bars 2 and 3 at 0.
  const { current, total } = useStoryline().pagination;
  return (
    <Core flex="row" space="4" padding={padding} aria-hidden>
      {indicesTo(total).map((index) => (
        <LinearProgress key={index} percentage={index < current ? 100 : 0} />
      ))}
    </Core>
  );
}

export function StorylineHeader({
  qaType,
  onClose,
  withNavBar,
}: {
  qaType?: string;
  onClose?: () => unknown;
  withNavBar?: boolean;
}) {
  return (
    <Core flex="column" padding={useIsMobile() ? '0-se-0-se' : '0-32-0-32'} qaType={qaType}>
      {onClose && (
        <CloseIconButton
          onAction={onClose}
          qaType={getQaId(`${qaType}-close`, qaType)}
          css={{ alignSelf: 'flex-end', marginBlockStart: '200' }}
        />
      )}
      {withNavBar && <NavigationBar padding="16-0-0-0" />}
    </Core>
  );
}
StorylineHeader.displayName = 'Quorvel.Storyline.StorylineHeader';
