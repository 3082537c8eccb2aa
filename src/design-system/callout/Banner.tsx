import { Callout, type CalloutProps } from './Callout.tsx';

/** A callout about a whole page. Screen readers tell of it when it comes. */
export const Banner = (props: CalloutProps) => (
  <Callout role={props.variant === 'error' ? 'alert' : 'status'} {...props} />
);
Banner.displayName = 'Quorvel.DesignSystem.Banner';
