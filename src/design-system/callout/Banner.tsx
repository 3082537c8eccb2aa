import { Callout, type CalloutProps } from './Callout.tsx';

/** A callout about a whole page. Screen readers announce it when it appears. */
export const Banner = (props: CalloutProps) => (
  <Callout role={props.variant === 'error' ? 'alert' : 'status'} {...props} />
);
Banner.displayName = 'Quorvel.DesignSystem.Banner';
