// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a card with a ring at its lower right, in two tones of a single colour. The first path
 * is a band at 20% opacity and the later ones are fully opaque, all taking currentColor. The band
 * reaches from y=7 to y=12 while the opening is y 8 to 11, so its edges are hidden under the card
 * lines painted after it.
 */
export function CardMembershipDuoIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path opacity=".2" fillRule="evenodd" clipRule="evenodd" d="M3 7H29v5H3Z" /><path fillRule="evenodd" clipRule="evenodd" d="M28 13v1a1 1 0 0 0 1 1a1 1 0 0 0 1-1V8q0-.828-.586-1.414Q28.828 6 28 6H4q-.828 0-1.414.586Q2 7.172 2 8V24q0 .828.586 1.414Q3.172 26 4 26H16a1 1 0 0 0 1-1a1 1 0 0 0-1-1H4V13H28Zm0-2V8H4v3H28Z" /><path fillRule="evenodd" clipRule="evenodd" d="M19.386 20.475Q19 21.451 19 22.5q0 1.049.386 2.025q.419 1.059 1.225 1.864q.805.806 1.864 1.225Q23.451 28 24.5 28q1.049 0 2.025-.386q1.059-.419 1.864-1.225q.806-.805 1.225-1.864Q30 23.549 30 22.5q0-1.049-.386-2.025q-.419-1.059-1.225-1.864q-.805-.806-1.864-1.225Q25.549 17 24.5 17q-1.049 0-2.025.386q-1.059.419-1.864 1.225q-.806.805-1.225 1.864Zm2.639 4.5Q21 23.95 21 22.5q0-1.45 1.025-2.475Q23.05 19 24.5 19q1.45 0 2.475 1.025Q28 21.05 28 22.5q0 1.45-1.025 2.475Q25.95 26 24.5 26q-1.45 0-2.475-1.025Z" /></svg>
    </Icon>
  );
}
CardMembershipDuoIcon.displayName = 'Quorvel.DesignIcons.CardMembershipDuoIcon';
