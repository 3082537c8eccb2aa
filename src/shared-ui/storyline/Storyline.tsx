import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { LoaderContainer } from '#src/shared-ui/loading/LoaderContainer.tsx';
import { StoryItem } from './StoryItem.tsx';
import { NavigationDots } from './storylineNavigation.tsx';
import { ParallaxBackground, Slide, StaticContent } from './storylineParts.tsx';
import type { StorylineProps } from './StorylineRoot.tsx';

// The carousel's code loads when a storyline is shown.
const StorylineRoot = loadableWithRetry(() => import('./StorylineRoot.tsx'), {
  fallback: <LoaderContainer delayed />,
});

/** Slides that tell a story, each a `Storyline.Slide` directly inside it. */
export const Storyline = (props: StorylineProps) => <StorylineRoot {...props} />;
Storyline.Slide = Slide;
Storyline.StoryItem = StoryItem;
Storyline.ParallaxBackground = ParallaxBackground;
Storyline.StaticContent = StaticContent;
Storyline.NavigationDots = NavigationDots;
