/*
 * Makes components depend on the window's width, either by handing a view the result of a media
 * query as a flag or by rendering a box only while the query matches.
 */
import type { ComponentType, Ref } from 'react';
import { breakpointValues } from '#src/core/browser/breakpointValues.ts';
import { useMediaQuery } from '#src/design-system/hooks/useMediaQuery.ts';
import { LegacyBox, type LegacyBoxProps } from './LegacyBox.tsx';

const { screenExtraSmallMax, screenSmallMax, screenMediumMin, screenMediumMax } = breakpointValues;

/** `withMediaQuery(query)()(View)` passes `isMatch`, or a flag with another name, to the view. */
export const withMediaQuery =
  (query: string) =>
  <Flag extends string = 'isMatch'>(flag = 'isMatch' as Flag) =>
  <Props extends Partial<Record<Flag, boolean>>>(View: ComponentType<Props>) =>
    function WithMatch({ rwdRef, ...rest }: Omit<Props, Flag> & { rwdRef?: Ref<unknown> }) {
      // The flag is set after the caller's props, so the query's result wins over a prop of the
      // same name.
      const props = { ...rest, [flag]: useMediaQuery(query), ...(rwdRef && { ref: rwdRef }) };
      return <View {...(props as unknown as Props)} />;
    };

/**
 * Still takes the flag's name before the view: `withExtraSmallMatch('isPhone')(View)`, or empty
 * brackets for `isMatch`.
 */
export const withExtraSmallMatch = withMediaQuery(screenExtraSmallMax);
export const withSmallMatch = withMediaQuery(screenSmallMax);
export const withMediumMatch = withMediaQuery(screenMediumMax);

const onlyAt = (query: string) =>
  function ScreenOnly(props: LegacyBoxProps) {
    // Without a match the box is unmounted, not hidden, so state inside it is lost.
    return useMediaQuery(query) ? <LegacyBox {...props} /> : null;
  };

export const SmallScreenOnly = onlyAt(screenSmallMax);
export const MediumUpOnly = onlyAt(screenMediumMin);
export const MediumDownOnly = onlyAt(screenMediumMax);
