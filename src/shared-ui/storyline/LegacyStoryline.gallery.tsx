/*
 * Gallery examples of the storyline: one with complete slides and navigation, one with pictures
 * that load late. The first moves only by hand, since it sets no storyDuration, while the second
 * advances every 4000 ms.
 */
import { Button } from '#src/design-system/actions/Button.tsx';
import { GRADIENT_IMAGES } from '#src/design-system/illustrations/gradients.ts';
import { Spinner } from '#src/design-system/feedback/Spinner.tsx';
import { LazySlideImage } from './StoryItem.tsx';
import { Storyline } from './Storyline.tsx';
import { StorylineHeader } from './storylineNavigation.tsx';

/**
 * The titles serve as React keys, so they must differ.
 */
const STORIES = [
  ['Fill your day', 'Clients book while you work.', GRADIENT_IMAGES.light.purpleRich],
  ['Get paid', 'Take cards at the chair.', GRADIENT_IMAGES.light.greenRich],
  ['Bring them back', 'Reminders go out by themselves.', GRADIENT_IMAGES.light.orangeRich],
] as const;

/**
 * The mapped slides arrive as a nested array, which StorylineRoot flattens before it looks for
 * them. Each Slide must still be a direct child: wrapped in another component, it wouldn't be
 * recognized as a slide.
 */
export default {
  'Three slides': () => (
    <Storyline>
      <Storyline.ParallaxBackground />
      <StorylineHeader withNavBar onClose={() => {}} />
      {STORIES.map(([title, subtitle, src]) => (
        <Storyline.Slide key={title}>
          <Storyline.StoryItem title={title} subtitle={subtitle} image={{ src, width: 1200, height: 800 }} />
        </Storyline.Slide>
      ))}
      <Storyline.NavigationDots />
      <Storyline.StaticContent>
        <Button size="l" isFull>
          Get started
        </Button>
      </Storyline.StaticContent>
    </Storyline>
  ),
  'Pictures that wait for their turn': () => (
    <Storyline storyDuration={4000}>
      {Object.values(GRADIENT_IMAGES.light)
        .slice(0, 5)
        .map((src) => (
          <Storyline.Slide key={src}>
            <LazySlideImage src={src} width="100%" height={160} loader={<Spinner />} />
          </Storyline.Slide>
        ))}
    </Storyline>
  ),
};
