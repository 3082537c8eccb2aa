import { createContext, use, useState } from 'react';

/** The state of the running carousel, for its parts. */
interface StorylineCarousel {
  params: { slidesPerGroup?: number; loop?: boolean };
  /** The number of copied slides before the first one. */
  loopedSlides?: number;
  slideTo: (position: number) => void;
}

interface Storyline {
  swiper: StorylineCarousel | null;
  /** `current` counts from 1; both are 0 until the carousel reports. */
  pagination: { current: number; total: number };
  /** In milliseconds; with 0, slides don't advance automatically. */
  storyDuration: number;
  parentAsRow?: boolean;
}

const NO_SLIDES = { current: 0, total: 0 };

export const StorylineContext = createContext<Storyline>({
  swiper: null,
  pagination: NO_SLIDES,
  storyDuration: 0,
});

export const useStoryline = () => use(StorylineContext);

export function useStorylineState() {
  const [swiper, setSwiper] = useState<StorylineCarousel | null>(null);
  const [pagination, setPagination] = useState(NO_SLIDES);
  return { swiper, setSwiper, pagination, setPagination };
}

/** Moves to a slide, counted from 0. */
export function useStorylineSlideTo() {
  const { swiper } = useStoryline();
  return (index: number) => {
    if (!swiper) return;
    const { slidesPerGroup, loop } = swiper.params;
    swiper.slideTo(index * (slidesPerGroup || 1) + ((loop && swiper.loopedSlides) || 0));
  };
}
