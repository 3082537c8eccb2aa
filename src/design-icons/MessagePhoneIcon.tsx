// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The phone's outline is left open at its upper right: the top edge stops at x 13 and the right
 * side starts again at y 17. The speech bubble, a second path beginning at x 15, sits in that gap,
 * so the two never touch. Moving or enlarging the bubble means changing the gap too.
 */
export function MessagePhoneIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M7 5h5a1 1 0 0 0 1-1a1 1 0 0 0-1-1H7q-1.243 0-2.121.879Q4 4.757 4 6V26q0 1.243.879 2.121Q5.757 29 7 29H19q1.243 0 2.121-.879Q22 27.243 22 26V18a1 1 0 0 0-1-1a1 1 0 0 0-1 1v8q0 .414-.293.707Q19.414 27 19 27H7q-.414 0-.707-.293Q6 26.414 6 26V6q0-.414.293-.707Q6.586 5 7 5Zm8 19a1 1 0 0 0-1-1H12a1 1 0 0 0-1 1a1 1 0 0 0 1 1h2a1 1 0 0 0 1-1Z" /><path fillRule="evenodd" clipRule="evenodd" d="M28 3H17q-.828 0-1.414.586Q15 4.172 15 5v7q0 .828.586 1.414Q16.172 14 17 14h.5v2a1 1 0 0 0 .241.651a1 1 0 0 0 1.41.108L22.37 14H28q.828 0 1.414-.586Q30 12.828 30 12V5q0-.828-.586-1.414Q28.828 3 28 3ZM17 12V5H28v7H22a1 1 0 0 0-.651.241L19.5 13.826V13a1 1 0 0 0-1-1H17Z" /></svg>
    </Icon>
  );
}
MessagePhoneIcon.displayName = 'Quorvel.DesignIcons.MessagePhoneIcon';
